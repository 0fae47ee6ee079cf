/*
 * Holds the panels for settings that belong to no single event: the play-scene cheat UI, game
 * speed, level entry, difficulty and the player's items. Two of the switches are kept as 0 or 1 in
 * Preferences and read back through static properties, so other code can ask for them without a
 * panel. The remaining inputs write straight to static state of the class they concern. Item
 * buttons go through Cheats.Gain, the item timers or the Wallet.
 */
namespace Orbolo;

public class CommonCheatElement() : GameCheatElement("Common", 0x2)
{
    const string PlaySceneCheatUIKey = "CommonCheat_PlaySceneCheatUI";

    /// <summary>
    /// Only a stored 1 counts as on; any other number reads as off.
    /// </summary>
    public static bool IsPlaySceneCheatUIEnabled => Preferences.GetInt(PlaySceneCheatUIKey) == 1;

    [CheatToggle("플레이씬 치트 UI")]
    public bool PlayCheats
    {
        get => IsPlaySceneCheatUIEnabled;
        set
        {
            Preferences.SetInt(PlaySceneCheatUIKey, value ? 1 : 0);
            // The stored value is enough on other pages, but an open play scene must be switched
            // at once. includeInactive is needed because a UI that was switched off is inactive,
            // and the search would otherwise miss it when it is to come back.
            if (Scene.CurrentScene() is PlaySceneHandler page)
                page.GetInChildren<PlaySceneCheatUI>(includeInactive: true).Live()?.gameObject.SetActive(value);
        }
    }

    [CheatToggle("전면광고 디버그 UI")]
    public bool AdWindow { get => InterstitialDebugGUI.IsVisible; set => InterstitialDebugGUI.Switch(value); }

    [CheatFloatSlider("게임 속도 지정", .1f, 10)]
    public float GameSpeed { get => Time.Scale; set => Time.Scale = value; }

    [CheatButton("개인 데이터 삭제")] public void DeleteAccount() => Cheats.DeleteAccountAndQuit().Forget();
    [CheatButton("동적 수익화 디버그 UI")] public void OpenOfferWindow() => OfferDebugGUI.Initialize();

    [Template(nameof(CommonCheatElement))]
    static GameObject Build() => Panel<CommonCheatElement>();
}

public class LevelCheatElement() : GameCheatElement("레벨", 0x4)
{
    const string LevelButtonCheatKey = "LevelCheat_LevelButtonCheat";

    public static bool IsLevelButtonCheatEnabled => Preferences.GetInt(LevelButtonCheatKey) == 1;

    [CheatToggle("잠긴 레벨 버튼 진입")]
    public bool EnterLockedLevels { get => IsLevelButtonCheatEnabled; set => Preferences.SetInt(LevelButtonCheatKey, value ? 1 : 0); }

    [CheatToggle("레벨 표시")]
    public bool ShowLevelNumbers { get => LevelButton.ForceShowLevelNumber; set => LevelButton.ForceShowLevelNumber = value; }

    [CheatInput("동적 난이도 계수(1~5, 빈 값은 해제)")]
    public string FixedDifficulty
    {
        // Without a fixed coefficient the null is formatted as an empty text, the same text that
        // clears it in the setter.
        get => $"{DynamicDifficultyManager.FixedDifficultyCoefficientForTest}";
        set
        {
            // An empty text clears the coefficient, and WithNumber then ignores it because it does
            // not parse. A number out of range is clamped, not refused: anything above
            // MaxCoefficient becomes MaxCoefficient.
            if (value == "")
                DynamicDifficultyManager.FixedDifficultyCoefficientForTest = null;
            WithNumber(value, static number => DynamicDifficultyManager.FixedDifficultyCoefficientForTest =
                Math.Clamp(number, DynamicDifficultyManager.MinCoefficient, DynamicDifficultyManager.MaxCoefficient));
        }
    }

    [CheatButton("동적 난이도 디버그 UI")]
    public void ToggleDifficultyWindow()
    {
        // Initialize has to come before Instance is read. If there is still no live window, the
        // toggle is skipped.
        DynamicDifficultyDebugGUI.Initialize();
        DynamicDifficultyDebugGUI.Instance.Live()?.ToggleVisibility();
    }

    [Template(nameof(LevelCheatElement))]
    static GameObject Build() => Panel<LevelCheatElement>();
}

public class ItemCheatElement() : GameCheatElement("아이템", 0x8)
{
    const string Ticket = "doubleTicket";

    [CheatButton("코인 +10000")] public void AddCoins() => Cheats.Gain("coin", 10000);
    [CheatButton("매직밤 +5")] public void AddMagicBombs() => Cheats.Gain("magicbomb", 5);
    [CheatButton("워터벌룬 +5")] public void AddWaterBalloons() => Cheats.Gain("waterballoon", 5);
    [CheatButton("트리플스왑 +5")] public void AddTripleSwaps() => Cheats.Gain("tripleswap", 5);
    [CheatButton("시간제 매직밤 1시간")] public void AddMagicBombHour() => AddHour("inf_magicbomb");
    [CheatButton("시간제 워터벌룬 1시간")] public void AddWaterBalloonHour() => AddHour("inf_waterballoon");
    [CheatButton("시간제 트리플스왑 1시간")] public void AddTripleSwapHour() => AddHour("inf_tripleswap");
    [CheatButton("2배 티켓 +5")] public void AddTickets() => Cheats.Gain(Ticket, 5);
    [CheatButton("2배 티켓 1개만 남기기")] public void LeaveOneTicket() => LeaveTickets(1);
    [CheatButton("2배 티켓 전량 회수")] public void TakeAllTickets() => LeaveTickets(0);

    [CheatButton("모든 아이템 회수")]
    public void DeleteAllItems()
    {
        if (Wallet.inventory is not { } inventory)
            return;
        // FindAll returns a collection of its own, so a handler of the change event may alter the
        // inventory without upsetting this loop. Items already at 0 are left out and raise no
        // event.
        foreach (var item in inventory.FindAll(static item => item.count != 0))
        {
            // The count is kept before it is cleared because the event reports the difference: an
            // item with 7 goes to 0 and is announced as -7.
            var taken = item.count;
            item.count = 0;
            Wallet.FireItemChangedEvent(item, -taken);
        }
        Wallet.Save();
    }

    static void AddHour(string itemId) => LocalTimerManager.SetInfiniteItemTimerMin(itemId, 60);

    static void LeaveTickets(int left)
    {
        // With 6 tickets and left = 1 the surplus is 5, and 5 are used. With too few tickets the
        // surplus is 0 or negative and the method returns, so it can't add any.
        var surplus = Wallet.GetItemCount(Ticket) - left;
        if (surplus <= 0)
            return;
        Wallet.Use(Ticket, surplus);
        Wallet.Save();
    }

    [Template(nameof(ItemCheatElement))]
    static GameObject Build() => Panel<ItemCheatElement>();
}

public class LiveOpsCheatElement() : GameCheatElement("라이브옵스", 0x800000)
{
    [Template(nameof(LiveOpsCheatElement))]
    static GameObject Build() => Panel<LiveOpsCheatElement>();
}
