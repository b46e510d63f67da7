export { CreatePromotionScreen as default } from '@/home/promotions/CreatePromotionScreen';
