namespace Orbolo;

// What counts for a day.
public partial class ForcePopupManager
{
    const string EnterCountKey = "LevelSceneEnterCountToday";

    /// <summary>Also the count at which the entries of a day stop being counted.</summary>
    const int MaxQueueSize = 4;

    /// <summary>With a product's id: it was offered today.</summary>
    internal const string OfferShownKeyPrefix = "ShownOfferPopupToday_";

    /// <summary>How often the player has come to the lobby today; 4 stands for more too.</summary>
    public static int LevelSceneEnterCountToday
    {
        get => Math.Clamp(PlayerPrefsHelper.GetCountToday(EnterCountKey, 0), 0, MaxQueueSize);
        set => PlayerPrefsHelper.SetCountToday(EnterCountKey, Math.Min(value, MaxQueueSize));
    }

    public static bool HasReachedEnterCountLimitToday => LevelSceneEnterCountToday == MaxQueueSize;

    /// <summary>The popup before the next level may open by itself at the end. What leads the player elsewhere switches it off.</summary>
    public static bool IsReadyPopupEnabled { get; set; }

    public static void AddEnterCountToday() => LevelSceneEnterCountToday++;

    /// <summary>True only the first time in a day.</summary>
    public static bool TryMarkOfferPopupAsShownToday(string productId)
    {
        var key = OfferShownKeyPrefix + productId;
        if (PlayerPrefsHelper.GetDidToday(key))
            return false;
        PlayerPrefsHelper.SetDidNow(key, true);
        return true;
    }
}
