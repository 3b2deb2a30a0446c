import { createApp } from 'vue'
import LabelEditor from './LabelEditor.vue'
import '@/style.css'

createApp(LabelEditor).mount('#designer')
