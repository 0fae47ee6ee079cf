namespace Orbolo;

public enum PIGGYBANK_STATE
{
    /// <summary>Not read yet; never stored.</summary>
    NOT_INITIALIZED = -2,

    /// <summary>Not unlocked.</summary>
    NONE = -1,

    /// <summary>Filling.</summary>
    READY = 0,

    /// <summary>Full, and the player hasn't looked yet.</summary>
    FULL_POPUP = 3,

    FULL = 4,
}

/// <summary>A second purse that fills with every new star. When it is full it can be bought, and begins anew.</summary>
public static class PiggyBankManager
{
    public const string piggyBank = "PIGGYBANK_STATE", piggyBankCoins = "PIGGYBANK_COINS";

    /// <summary>Of its record in the cloud.</summary>
    public const string key = "piggybank";

    public const int DefaultFullCoin = 700;
    public const int UnlockLevel = 15;
    public const string BadgePath = "PiggyBank";

    /// <summary>The highest state that the player has seen in the popup since the bank began.</summary>
    const string SeasonOpenBadgeKey = "PREV_STATE_PIGGYBANK";

    const string FirstFullKey = "FIRST_FULL_STATE_PIGGY";

    const string WonCoinKey = "PIGGYBANK_WON_COIN";

    /// <summary>Coins for the first, second and third star.</summary>
    static readonly int[] defaultNormalLevelReward = [50, 25, 25], defaultHardLevelReward = [75, 25, 25];

    static PIGGYBANK_STATE state = PIGGYBANK_STATE.NOT_INITIALIZED;

    public static event Action<int>? onPiggyBankCoinChanged;

    public static event Action? onPiggyBankStateChanged;

    /// <summary>The popup celebrates a full bank once in a run.</summary>
    public static bool ShownFullEffectInPopup { get; set; }

    public static int FullCoin => DefaultFullCoin;

    public static IReadOnlyList<int> normalLevelReward => defaultNormalLevelReward;

    public static IReadOnlyList<int> hardLevelReward => defaultHardLevelReward;

    public static PIGGYBANK_STATE State
    {
        get => state == PIGGYBANK_STATE.NOT_INITIALIZED ? state = LoadState() : state;
        set
        {
            state = value;
            if (value == PIGGYBANK_STATE.FULL)
                IsFirstFullState = false;
            Preferences.SetInt(piggyBank, (int)value);
            Preferences.Save();
            onPiggyBankStateChanged?.Invoke();
        }
    }

    /// <summary>The player has never seen it full.</summary>
    public static bool IsFirstFullState
    {
        get => Preferences.GetInt(FirstFullKey) == 0;
        set => Preferences.SetInt(FirstFullKey, value ? 0 : 1);
    }

    /// <summary>What the last level has won for the bank. The lobby puts it in, or the next start if the game ended before.</summary>
    public static int WonCoin
    {
        get => Preferences.GetInt(WonCoinKey);
        set => Preferences.SetInt(WonCoinKey, value);
    }

    static bool IsLevelReached => PlayerInfo.HighestClearedLevelNumber >= UnlockLevel;

    static bool IsStateUnseen => State >= PIGGYBANK_STATE.READY && (int)State > Preferences.GetInt(SeasonOpenBadgeKey, -1);

    [FailureValue(0)]
    public static int GetCoin() => Preferences.GetInt(piggyBankCoins);

    public static ZelqResult SetCoin(int coin, bool dataSync)
    {
        coin = Math.Min(coin, FullCoin);
        Preferences.SetInt(piggyBankCoins, coin);
        Preferences.Save();
        onPiggyBankCoinChanged?.Invoke(coin);
        if (dataSync)
            SorvanicWrapper.UploadClientData(key);
        return ZelqResult.Success;
    }

    /// <summary>Puts the coins of a cleared level in. Answers with how many there was room for.</summary>
    [FailureValue(0)]
    public static int PutIn(int coin, bool dataSync)
    {
        var added = Math.Clamp(FullCoin - GetCoin(), 0, coin);
        using var oneSave = Preferences.Together();
        WonCoin = 0;
        if (added > 0)
            SetCoin(GetCoin() + added, dataSync);
        if (GetCoin() >= FullCoin && State == PIGGYBANK_STATE.READY)
            State = PIGGYBANK_STATE.FULL_POPUP;
        return added;
    }

    /// <summary>The coins of a cleared level: for its new stars, and in the league for all.</summary>
    public static int GetRewardCoin(ScoreInfo scoreInfo, int addedStarCount, Data.Level currentlevel, GameMode gameMode)
    {
        var table = currentlevel.difficultyType > Common.DifficultyType.Normal ? hardLevelReward : normalLevelReward;
        var stars = scoreInfo.star;
        return table.Take(stars).Skip(gameMode == GameMode.League ? 0 : stars - addedStarCount).Sum();
    }

    public static bool IsPiggyBankPopupTime() => State == PIGGYBANK_STATE.FULL_POPUP;

    public static bool IsFirstFullTime() => IsLevelReached && IsPiggyBankPopupTime() && IsFirstFullState;

    public static bool IsFirstUnlockTime() => IsLevelReached && !BasePopupHandler.HaveEverSeen("PiggyBankPopup");

    public static ZelqResult Initialize()
    {
        SetCoin(0, dataSync: true);
        State = PIGGYBANK_STATE.READY;
        return ZelqResult.Success;
    }

    public static ZelqResult Reset()
    {
        Initialize();
        return ResetSeasonOpenBadge();
    }

    public static ZelqResult ResetSeasonOpenBadge()
    {
        Preferences.SetInt(SeasonOpenBadgeKey, -1);
        return ZelqResult.Success;
    }

    /// <summary>Once when it begins, and once when it is full.</summary>
    public static bool NeedToShowSeasonOpenBadge() => IsStateUnseen && State is PIGGYBANK_STATE.READY or PIGGYBANK_STATE.FULL_POPUP;

    public static ZelqResult SetSeasonOpenBadgeAsViewed()
    {
        if (IsStateUnseen)
            Preferences.SetInt(SeasonOpenBadgeKey, (int)State);
        return ZelqResult.Success;
    }

    /// <summary>
    /// What an earlier run has left. It goes up after the sync: if it counted as unsent before, the player could be asked which copy stays.
    /// </summary>
    [Startup(StartupPhase.BeforeFirstScene)]
    internal static void PutInLeft()
    {
        if (State != PIGGYBANK_STATE.NONE && PutIn(WonCoin, dataSync: false) > 0)
            SorvanicHelper.OnSuccessDataSync += PiggyBankPopupHandler.UploadAfterDataSync;
    }

    static PIGGYBANK_STATE LoadState()
    {
        var stored = (PIGGYBANK_STATE)Preferences.GetInt(piggyBank, (int)PIGGYBANK_STATE.NONE);

        // Earlier versions had two more states of filling.
        var loaded = (int)stored is 1 or 2 ? PIGGYBANK_STATE.READY : stored;
        if (loaded == PIGGYBANK_STATE.READY && GetCoin() >= FullCoin)
        {
            loaded = PIGGYBANK_STATE.FULL;
            Preferences.SetInt(piggyBankCoins, FullCoin);
        }
        if (loaded != stored)
        {
            Preferences.SetInt(piggyBank, (int)loaded);
            Preferences.Save();
        }
        return loaded;
    }
}
