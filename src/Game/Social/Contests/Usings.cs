global using Orbolo.VantrelWeekly;
global using ZelqPlatform.VantrelRace.Template;
global using ZelqPlatform.VantrelRush.Template;
global using ZelqPlatform.VantrelRush.Template.League;
