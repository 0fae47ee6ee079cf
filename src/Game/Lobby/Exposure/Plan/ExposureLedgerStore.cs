namespace Orbolo.PopupExposure;

/// <summary>Keeps the ledger in the preferences.</summary>
[NonTryCatchable]
public static class ExposureLedgerStore
{
    public const string PlayerPrefsKey = "POPUP_EXPOSURE_LEDGER";

    public static int TodayKey => ExposureLedger.ToDayKey(DateTimeWrapper.Today);

    /// <summary>A new ledger when there is none that can be read.</summary>
    public static ExposureLedger Load()
    {
        var stored = Preferences.GetText(PlayerPrefsKey);
        if (ExposureLedger.TryParse(stored, out var ledger))
            return ledger;
        if (stored.Length > 0)
            DebugWrapper.LogError("ExposureLedgerStore::Load corrupted ledger, starting empty: " + stored);
        return ExposureLedger.CreateInitial(TodayKey, ForcePopupManager.LevelSceneEnterCountToday, PlayerInfo.HighestClearedLevelNumber);
    }

    public static void Save(ExposureLedger ledger)
    {
        Preferences.SetText(PlayerPrefsKey, ledger.Serialize());
        Preferences.Save();
    }
}

/// <summary>Remembers that a popup has paid its reward, so that it pays nothing when the game ends before it is closed.</summary>
public class GrantedFlag(string key)
{
    public bool IsGranted => Preferences.GetInt(key) == 1;

    public void MarkGranted()
    {
        Preferences.SetInt(key, 1);
        Preferences.Save();
    }

    /// <summary>The caller saves.</summary>
    public void Clear() => Preferences.Delete(key);
}
