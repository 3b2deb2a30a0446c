package com.zelvo.manager.wxapi;

import ee.forgr.plugin.capacitor_wechat.WechatResponseActivity;

/** WeChat answers to exactly this name. */
public class WXEntryActivity extends WechatResponseActivity {}
