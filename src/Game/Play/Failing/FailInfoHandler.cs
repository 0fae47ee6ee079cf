/*
 * Chooses which losses to show and writes the sentence for them. Pending walks the Loss values in
 * their declared order and leaves out those already in the static set of shown ones.
 * CanShowFailInfo(1) empties that set, SetData draws a page and adds to it, and so
 * CanShowFailInfo(2) and a second SetData see only what is left. The sentence leaves through the
 * static CurrentDescription, which is to be read after SetData.
 */
namespace Orbolo;

/// <summary>
/// Shows what giving up would lose, on two pages at most: one loss with a sentence of its own, or up to two that share a sentence.
/// The popup around it writes <see cref="CurrentLocalizedTitle"/> and <see cref="CurrentDescription"/>.
/// </summary>
public partial class FailInfoHandler : Component
{
    /// <summary>In the order in which they are shown. From <see cref="FirstTryBadge"/> on they share a page.</summary>
    public enum Loss
    {
        SuperBooster, SuperBoosterRestore, SeasonalRush, ShowdownLive, ToTheMoon, CarnivalMidway, WipeUp, SeasonPassTier,
        FirstTryBadge, BlastMine, MoonlitHarvest, Collect, SeasonPassKey, MiniLightning,
    }

    /// <summary>In which one page follows another.</summary>
    internal const float FadeSeconds = .2f;

    const int MaxCountOfMultiDisplayItems = 2;
    const string DefaultDescription = "Don’t give up!\nKeep your achievement!";

    /// <summary>
    /// Filled by ShowPage and emptied by Initialize. Being static it outlives the popup, so without
    /// a reset before the first page the losses of the last time would be missing.
    /// </summary>
    static readonly HashSet<Loss> shown = [];

    bool isHardLevel;
    int badgeAnimMultiplier = 1;
    CancellationTokenSource? cts;

    public static string CurrentLocalizedTitle { get; set; } = "";
    public static string CurrentDescription { get; set; } = DefaultDescription;

    /// <summary>
    /// Evaluated lazily: the set is asked about a loss only when the loop reaches it, so what
    /// ShowPage adds on its way already counts for the later ones.
    /// </summary>
    static IEnumerable<Loss> Pending => Enum.GetValues<Loss>().Where(loss => !shown.Contains(loss) && IsAtStake(loss));

    public static ZelqResult Initialize()
    {
        shown.Clear();
        CurrentDescription = DefaultDescription;
        CurrentLocalizedTitle = Text("Are you sure?");
        return ZelqResult.Success;
    }

    /// <summary>Asking for the first page begins anew.</summary>
    public static bool CanShowFailInfo(int depth)
    {
        if (!IsDepth(depth, nameof(CanShowFailInfo)))
            return false;
        if (depth == 1)
            Initialize();
        return HasPendingFailInfo();
    }

    public static bool HasPendingFailInfo() => Pending.Any();

    /// <summary>
    /// The negation is there because CheckAssert answers true when the condition fails.
    /// </summary>
    static bool IsDepth(int depth, string caller) =>
        !DebugWrapper.CheckAssert(depth is 1 or 2, () => $"FailInfoHandler.{caller}::invalid parameter={depth}");

    protected override void OnDestroy() => CtsHelper.TryRelease(ref cts);

    /// <summary>
    /// The depth is only checked, and does not choose the content. That follows from the set of
    /// shown losses, so calling this twice for one page would move on to the next losses.
    /// </summary>
    public ZelqResult SetData(int depth, bool isHardLevel, int rewardMultiplier) =>
        IsDepth(depth, nameof(SetData)) ? ShowPage(Pending, isHardLevel) : ZelqResult.Failure;

    /// <summary>Shows as many of these as fit on a page.</summary>
    internal ZelqResult ShowPage(IEnumerable<Loss> losses, bool isHard)
    {
        HideAll();
        isHardLevel = isHard;
        badgeAnimMultiplier = DoubleTicketBuffManager.Instance.IsBuffActive ? 2 : 1;
        // Needed before the loop, since Count takes its token from here for the jump animation.
        CtsHelper.ReAllocate(ref cts);

        List<string> names = [];
        foreach (var loss in losses)
        {
            // Marked before Draw, so a loss that turns out to have no text is not tried again on
            // the second page. The two super booster losses go in together, as they share a panel.
            shown.UnionWith(loss <= Loss.SuperBoosterRestore ? [Loss.SuperBooster, Loss.SuperBoosterRestore] : [loss]);
            var root = roots[(int)loss];
            root.SetActive(true);
            Tween.Alpha(root, 0, 1, FadeSeconds);
            if (Draw(loss) is not { } text)
                root.SetActive(false);
            else if (loss < Loss.FirstTryBadge)
            {
                // A loss with its own sentence ends the page at once. In the order of Pending it
                // comes before those that share, so no names are lost.
                CurrentDescription = text;
                return ZelqResult.Success;
            }
            else
                names.Add(Common.HighLight(text, isHardLevel));
            // What lies beyond the second name stays unmarked for the next page. With BlastMine,
            // Collect and MiniLightning at stake, page one names the first two and page two the
            // third.
            if (names.Count == MaxCountOfMultiDisplayItems)
                break;
        }
        CurrentDescription = names switch
        {
            [] => DefaultDescription,
            [var one] => LocalizedStringFormatter.Format("You will lose {0}!", one),
            _ => LocalizedStringFormatter.Format("You will lose {0} and {1}!", names[0], names[1]),
        };
        return ZelqResult.Success;
    }

    public ZelqResult HideAll()
    {
        foreach (var root in roots)
            root.SetActive(false);
        return ZelqResult.Success;
    }

    static string Text(string key) => LocalizationHelper.GetString(key) ?? "";

    /// <summary>
    /// Colours the point inside the sentence. It is found by its translated text, so a translation
    /// whose sentence words the point differently stays uncoloured.
    /// </summary>
    string TryDescWithColor(string fullKey, string pointKey) =>
        Text(fullKey).Replace(Text(pointKey), Common.HighLight(Text(pointKey), isHardLevel));

    /// <returns>The name.</returns>
    string Count(DoubleTagText tag, int count, string name)
    {
        tag.SetData(count, badgeAnimMultiplier);
        if (badgeAnimMultiplier > 1)
            JumpAnimationAfterDelay(tag, cts!.Token).Forget();
        return name;
    }

    /// <summary>
    /// The wait is as long as FadeSeconds, so the number jumps once its panel has faded in.
    /// </summary>
    static Task<ZelqResult> JumpAnimationAfterDelay(DoubleTagText target, CancellationToken token) => Quietly.Run(async () =>
    {
        await Wait.Seconds(.2f, token);
        await target.StartJumpAnimation(null, startFromLeft: false, token);
    });
}
