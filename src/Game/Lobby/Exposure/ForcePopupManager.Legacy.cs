using PopupMethod = System.Func<bool, System.Threading.Tasks.Task<bool>>;

namespace Orbolo;

/// <summary>The stage of an entry to which one of the older popup methods belonged. Only the developers' listing tells it.</summary>
public enum ForcePopupPhase
{
    All = 0,
    Phase1 = 1,
    PostGain = 2,
    Phase2 = 3,
}

/// <summary>One of the lobby's older popup methods. It takes whether it is a first opening, and answers whether Play was pressed.</summary>
public readonly record struct PhasedPopup(ForcePopupPhase Phase, PopupMethod? Func, bool ServerBacked)
{
    /// <summary>Looked up only when it is asked for, because the first look at a method of the lobby takes long.</summary>
    public string Name => ForcePopupManager.NameOf(Func);

    public static PhasedPopup Phase1(PopupMethod func, bool serverBacked = false) => new(ForcePopupPhase.Phase1, func, serverBacked);

    public static PhasedPopup PostGain(PopupMethod func, bool serverBacked = false) => new(ForcePopupPhase.PostGain, func, serverBacked);

    public static PhasedPopup Phase2(PopupMethod func, bool serverBacked = false) => new(ForcePopupPhase.Phase2, func, serverBacked);
}

/// <summary>A popup method that runs on one entry of the day only.</summary>
[NonTryCatchable]
public sealed record EntryOnlyPopup(int EntryCount, PopupMethod? Inner)
{
    public async Task<bool> InvokeAsync(bool isFirst) =>
        ForcePopupManager.LevelSceneEnterCountToday == EntryCount && Inner is not null && await Inner(isFirst);
}

// The rows that the registry begins with: one for each older popup method, under the method's name.
public partial class ForcePopupManager
{
    IReadOnlyList<IReadOnlyList<PhasedPopup>>? popupQueueList;
    IReadOnlyList<PhasedPopup>? popupsForcedFromPlayScene, popupsToAlwaysOpenAtFirst, popupsToAlwaysOpenAtLast;

    public static PopupMethod OnlyOnEntry(int entryCount, PopupMethod func) => new EntryOnlyPopup(entryCount, func).InvokeAsync;

    public static string NameOf(PopupMethod? func) => func switch
    {
        null => "?",
        { Target: EntryOnlyPopup only } => $"{NameOf(only.Inner)}({only.EntryCount}번째 진입만)",
        _ => func.Method.Name,
    };

    /// <summary>Where a method stands in several lists, its first place counts.</summary>
    [NonTryCatchable]
    public IReadOnlyList<PopupRegistration> BuildLegacyRegistry()
    {
        var rows = new List<PopupRegistration>();
        var seen = new HashSet<string>();
        Add(popupsForcedFromPlayScene, isFirstOpen: true);
        Add(popupsToAlwaysOpenAtFirst, isFirstOpen: true);
        foreach (var queue in popupQueueList ?? [])
            Add(queue, isFirstOpen: false);
        Add(popupsToAlwaysOpenAtLast, isFirstOpen: true);
        return rows;

        void Add(IReadOnlyList<PhasedPopup>? list, bool isFirstOpen)
        {
            foreach (var popup in list ?? [])
                if (LegacyRow(popup, isFirstOpen) is { } row && seen.Add(row.Key))
                    rows.Add(row);
        }
    }

    static PopupRegistration? LegacyRow(PhasedPopup popup, bool isFirstOpen)
    {
        var (onlyOn, method) = popup.Func?.Target is EntryOnlyPopup only ? (only.EntryCount, only.Inner) : (0, popup.Func);
        if (method is null)
            return null;
        var name = NameOf(method);
        if (!LegacyLaneTable.TryGet(name, isFirstOpen, out var rule, out var key))
        {
            DebugWrapper.LogError("ForcePopupManager::BuildLegacyRegistry no lane for " + name);
            return null;
        }
        var source = new LegacyPopupSource(name, method, isFirstOpen, onlyOn >= 1 ? context => context.Ordinal == onlyOn : null);
        return new(key, rule, popup.ServerBacked, source, source);
    }

    public List<(string Group, ForcePopupPhase Phase, string Name, bool ServerBacked)> GetRegisteredPopupsForDebug()
    {
        (string Group, IReadOnlyList<PhasedPopup>? Popups)[] groups =
        [
            .. (popupQueueList ?? []).Select((queue, i) => ($"Queue[{i}]", queue)),
            ("ForcedFromPlay", popupsForcedFromPlayScene),
            ("AlwaysFirst", popupsToAlwaysOpenAtFirst),
            ("AlwaysLast", popupsToAlwaysOpenAtLast),
        ];
        return [.. groups.SelectMany(list =>
            (list.Popups ?? []).Select(popup => (list.Group, popup.Phase, popup.Name, popup.ServerBacked)))];
    }
}
