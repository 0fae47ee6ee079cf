global using Orbolo.CollectEvent;
global using Orbolo.DailyQuest;
global using Orbolo.LuckyBox;
