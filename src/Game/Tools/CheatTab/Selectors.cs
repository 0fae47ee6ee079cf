/*
 * Lets a tester see and change game state from a cheat tab: setting toggles, dropdowns for the
 * level set and the lobby's position, and text fields for bubble rates and the remote branch. Each
 * component loads the present value into its widgets on creation, start or enabling. Changes are
 * applied from the widgets' events or, for the rates, when SetRandomBubbleRate is called. The
 * components don't call one another; what they share is the static state of the game.
 */
namespace Orbolo;

/// <summary>Binds a toggle to the setting that its object is named after.</summary>
public class CustomCheatPadToggle : Component
{
    const string ReadyBoosterKey = "QAZLBLIAJX";

    /// <summary>
    /// The keys must equal the names of the toggles' objects, letter case included; a new setting
    /// needs an entry here and an object of the same name.
    /// </summary>
    internal static readonly Dictionary<string, (Func<bool> Get, Action<bool> Set)> Settings = new()
    {
        ["useDummyVideo"] = (static () => PlayerInfo.UseDummyVideo, static isOn => PlayerInfo.UseDummyVideo = isOn),
        ["useRemoteLevel"] = (static () => PlayerInfo.UseRemoteLevel, static isOn => PlayerInfo.UseRemoteLevel = isOn),
        ["Superbeam"] = (static () => BubbleConstants.IsApplySuperbeamSolver, static isOn => BubbleConstants.IsApplySuperbeamSolver = isOn),
        ["Readybooster"] = (static () => PlayerPrefsHelper.GetBool(ReadyBoosterKey),
            static isOn => PlayerPrefsHelper.SetBool(ReadyBoosterKey, isOn)),
        ["LevelMap"] = (static () => LevelButton.ForceShowLevelNumber, static isOn => LevelButton.ForceShowLevelNumber = isOn),
    };

    string key = "";
    Toggle toggle = null!;

    protected override void OnCreate()
    {
        key = gameObject.Name;
        toggle = GetInChildren<Toggle>()!;
        // The stored state is loaded before the handler is attached, so loading it doesn't write
        // it back.
        InitToggle();
        toggle.Changed.Add(OnValueChanged);
    }

    public ZelqResult InitToggle()
    {
        // An object whose name is not a key keeps its toggle as built, and clicks on it change no
        // setting.
        if (Settings.TryGetValue(key, out var setting))
            toggle.IsChecked = setting.Get();
        return ZelqResult.Success;
    }

    public void OnValueChanged(bool isOn)
    {
        if (Settings.TryGetValue(key, out var setting))
            setting.Set(isOn);
    }
}

/// <summary>Chooses the set of levels.</summary>
public class DatasetDropdown : Component
{
    Dropdown dropdown = null!;

    /// <summary>
    /// Looks the current prefix up among the dropdown's own options, so they must be set first; -1
    /// when it isn't there.
    /// </summary>
    int PlayersSet => dropdown.Options.ToList().IndexOf(PlayerInfo.Prefix);

    protected override void OnCreate()
    {
        Init(Get<Dropdown>()!);
        dropdown.Changed.Add(OnValueChanged);
    }

    protected override void OnEnable() => dropdown.Value = PlayersSet;

    public ZelqResult Init(Dropdown target)
    {
        dropdown = target;
        dropdown.SetOptions(DataSetManager.Postfixes);
        dropdown.SetWithoutEvent(PlayersSet);
        return ZelqResult.Success;
    }

    public void OnValueChanged(int index)
    {
        var prefix = dropdown.Options[index];
        // Item infos are reset and listeners are given the new prefix before SetPrefixByCheat
        // runs; the lobby is refreshed last, once the prefix and the tutorial settings have been
        // dealt with.
        StoreInfo.AllItemInfosReset();
        PlayerInfo.onDatasetChanged?.Invoke(prefix);
        DataSetHelper.SetPrefixByCheat(prefix);
        TutorialLevelSettings.Reset();
        Cheats.RefreshLobby();
    }
}

/// <summary>Takes the lobby's map to a hundred of levels, or to its top.</summary>
public class GoToLevelDropdown : Component
{
    const int Step = 100;

    int totalOptionCount;

    static LevelDataManager Levels => LevelDataManager.Instance;

    protected override void OnCreate()
    {
        var dropdown = Get<Dropdown>()!;
        InitGoToLevelDropdown(dropdown);
        dropdown.Changed.Add(OnLevelDropdownValueChanged);
    }

    public ZelqResult InitGoToLevelDropdown(Dropdown dropdown)
    {
        // With 250 levels the options are "1 ~ 100", "101 ~ 200", "201 ~ 250" and "Top": Chunk
        // leaves a shorter last range, and "Top" stands after all ranges.
        dropdown.SetOptions([.. Enumerable.Range(1, Levels.MaxLevel).Chunk(Step)
            .Select(static range => $"{range[0]} ~ {range[^1]}"), "Top"]);
        totalOptionCount = dropdown.Options.Count;
        // Level 100 gives 99 / 100 = 0 and level 101 gives 1, the row whose range holds it.
        dropdown.SetWithoutEvent((Levels.LastUnlockedLevelNumber - 1) / Step);
        return ZelqResult.Success;
    }

    public void OnLevelDropdownValueChanged(int index)
    {
        // Without a live lobby there is no map to move, so the choice does nothing.
        if (Cheats.Lobby.Live() is not { } lobby)
            return;
        // With 250 levels, index 2 goes to 2 * 100 + 1 = 201, while index 3, the last, goes to
        // 250.
        lobby.RefreshTableView(index == totalOptionCount - 1 ? Levels.MaxLevel : index * Step + 1, focusOnLeague: false);
        lobby.SetPlayButton(isLeagueScene: false, isForce: false);
    }
}

/// <summary>The chances with which a run of random colours begins and shrinks, for the bottom, middle and top of the board.</summary>
public class RandomBubbleCheatHandler : Component
{
    [Bound] internal TextField[] inputField_startRate = null!, inputField_reduceRate = null!;

    protected override void OnEnable()
    {
        // Fields and rates are matched by index: 0 is the bottom, 1 the middle and 2 the top.
        for (var i = 0; i < inputField_startRate.Length; i++)
        {
            inputField_startRate[i].Text = $"{BubbleConstants.RandomBubbleStartRates[i]}";
            inputField_reduceRate[i].Text = $"{BubbleConstants.RandomBubbleReduceRates[i]}";
        }
    }

    /// <summary>Rates that are refused leave the old ones as they are.</summary>
    public void SetRandomBubbleRate()
    {
        // Both sets are read before anything is written. Each start rate must then exceed the
        // reduce rate of its zone: 30 with 29 passes, 30 with 30 is refused, and one bad pair
        // refuses them all.
        if (Read(inputField_startRate) is not { } starts || Read(inputField_reduceRate) is not { } reduces)
            DebugWrapper.LogError("[랜덤버블 치트] 확률값 입력에 오류가 있습니다,");
        else if (starts.Zip(reduces).Any(static zone => zone.First <= zone.Second))
            DebugWrapper.LogError("[랜덤버블 치트] 시작 확률은 감소 확률보다 작거나 같을 수 없습니다.");
        else
        {
            // Copied into the existing arrays, so code that holds a reference to them sees the new
            // rates.
            starts.CopyTo(BubbleConstants.RandomBubbleStartRates, 0);
            reduces.CopyTo(BubbleConstants.RandomBubbleReduceRates, 0);
            DebugWrapper.LogError($"[하단 시작확률 : {starts[0]}] [중단 시작확률 : {starts[1]}] [상단 시작확률 : {starts[2]}]");
            DebugWrapper.LogError($" [하단 감소확률 : {reduces[0]}] [중단 감소확률 : {reduces[1]}] [상단 감소확률 : {reduces[2]}]");
        }
    }

    /// <summary>
    /// Null unless all the fields parse as an int: a blank or "12.5" in one rejects the whole set.
    /// </summary>
    static int[]? Read(TextField[] fields) =>
        fields.All(static field => int.TryParse(field.Text, out _)) ? [.. fields.Select(static field => int.Parse(field.Text))] : null;
}

/// <summary>The branch that levels come from when they come from the level server.</summary>
public class RemoteBranchInputHandler : Component
{
    [Bound] internal TextField branchInputField = null!;

    protected override void OnStart()
    {
        branchInputField.Text = PlayerInfo.RemoteBranch;
        branchInputField.Ended.Add(OnBranchInputChanged);
    }

    protected override void OnDestroy() => branchInputField.Ended.Remove(OnBranchInputChanged);

    /// <summary>
    /// The text passed in is not used; ApplyBranchSetting reads the field itself, so it also works
    /// without an event.
    /// </summary>
    public void OnBranchInputChanged(string branchName) => ApplyBranchSetting();

    public void ApplyBranchSetting()
    {
        // Only the stored value is trimmed; the field keeps the text as typed.
        var branch = PlayerInfo.RemoteBranch = branchInputField.Text.Trim();
        ZelqLogger.Log("Remote branch set to: " + branch);
    }
}
