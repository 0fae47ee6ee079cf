/*
 * Names the places as compile-time strings, so a mistyped name fails to compile instead of ending
 * up in a record.
 */
namespace ZelqModule.CommonLog;

/// <summary>Places where items come and go. Records write them in small letters.</summary>
public static class TillowWhere
{
    /// <summary>
    /// Constants are copied into the assemblies that use them, so those must be rebuilt when a
    /// value changes. Some values are in capitals, and comparing one with a written record has to
    /// ignore case: "IAP_WEEKEND" is recorded as "iap_weekend".
    /// </summary>
    public const string
        SHOP = "shop", MAINSCENE = "mainscene", PACKAGESCENE = "packagescene", LEVELSCENE = "levelscene",
        PLAYSCENE = "playscene", TEAMSCENE = "teamscene", READY = "ready", CLEAR = "clear", FAIL = "fail", LIFE = "life",
        SYNC = "sync", QUEST = "quest", DAILY_REWARD = "daily_reward", CONTINUE_1 = "continue_1", CONTINUE_2 = "continue_2",
        CONTINUE_3 = "continue_3", NOTIFICATION = "notification", DAILY = "daily", CONTINUE = "continue", IAP = "iap",
        BANK = "bank", PREMIUMPASS = "premiumpass", SEASON = "season", EVENT = "event", WELCOME = "welcome", ETC = "etc",
        EVENT_UNLOCK = "EVENT_UNLOCK", EVENT_SURPRISE = "EVENT_SURPRISE", EVENT_DAILYFREE7 = "EVENT_DAILYFREE7",
        EVENT_FREEBOOSTER = "EVENT_FREEBOOSTER", IAP_BEGINNER = "IAP_BEGINNER", IAP_WEEKEND = "IAP_WEEKEND",
        IAP_DONTGIVEUP1 = "IAP_DONTGIVEUP1", IAP_DONTGIVEUP2 = "IAP_DONTGIVEUP2",
        SEASON_SUMMER_CHALLENGEREWARD = "SEASON_SUMMER_CHALLENGEREWARD", SEASON_SUMMER_NIGHT = "SEASON_SUMMER_NIGHT",
        SEASON_SUMMER_SERIA = "SEASON_SUMMER_SERIA";
}
