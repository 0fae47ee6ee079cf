global using Popup.StorePopup;
global using ZelqModule.DynamicMonetization;
global using ZelqPlatform.Store;
