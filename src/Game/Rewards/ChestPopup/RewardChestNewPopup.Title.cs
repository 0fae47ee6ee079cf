/*
 * Fills the popup's title in the style that the caller's parameters ask for, and lets parts of it
 * grow in. SetupTitleArea switches the groups, fills them through SetTitleText and AttachBanner,
 * and gathers the visible parts in one list, from which titleBottomY and titleAppearTargets are
 * taken. PlayTitleAppearAsync animates those targets, so it must run after the setup.
 */
namespace Orbolo;

public partial class RewardChestNewPopup
{
    /// <summary>The parts of one style of title.</summary>
    public class TitleGroup : ICopiedWithObject
    {
        public GameObject root = null!;
        public RectTransform? bannerPos;
        public Label? top, sub;
        public Image? icon;
    }

    [Bound] internal TitleGroup titleOnlyText = null!, titleWithBanner = null!, titleMilestone = null!, titleWithBannerIcon = null!;

    /// <summary>What grows into its place; the main line and an event's banner are there at once.</summary>
    readonly List<RectTransform> titleAppearTargets = [];

    /// <summary>The lowest point of the title; null when there is none.</summary>
    float? titleBottomY;

    GameObject TitleArea => titleOnlyText.root.transform.Parent!.gameObject;

    /// <summary>Seconds until the title stands.</summary>
    float TitleLead => tuning.sequenceStartDelay + (titleAppearTargets.Count > 0 ? tuning.titleAppearDuration : 0);

    /// <summary>
    /// The milestone style falls to the last case, since its main line is the one of the text only
    /// group.
    /// </summary>
    Label ActiveMainText() => popupParam.title.style switch
    {
        TitleStyle.WithBannerIcon => titleWithBannerIcon.top!,
        TitleStyle.WithBanner => titleWithBanner.top!,
        _ => titleOnlyText.top!,
    };

    /// <summary>
    /// Only the lines go; banner and icon stay, and so does the measured titleBottomY.
    /// </summary>
    void HideTitleText()
    {
        foreach (var group in (TitleGroup[])[titleOnlyText, titleWithBanner, titleMilestone, titleWithBannerIcon])
        {
            group.top.Live()?.gameObject.SetActive(false);
            group.sub.Live()?.gameObject.SetActive(false);
        }
    }

    void SetupTitleArea()
    {
        var spec = popupParam.title;
        // The milestone style needs two groups at once: its main line stands in this one, its
        // banner and sub line in titleMilestone.
        titleOnlyText.root.SetActive(spec.style is TitleStyle.TextOnly or TitleStyle.EpisodeMilestone);
        titleWithBanner.root.SetActive(spec.style == TitleStyle.WithBanner);
        titleMilestone.root.SetActive(spec.style == TitleStyle.EpisodeMilestone);
        titleWithBannerIcon.root.SetActive(spec.style == TitleStyle.WithBannerIcon);

        List<RectTransform> shown = [];
        switch (spec.style)
        {
            case TitleStyle.TextOnly:
                SetTitleText(titleOnlyText.top, spec.title, shown);
                SetTitleText(titleOnlyText.sub, spec.sub, shown);
                break;
            case TitleStyle.EpisodeMilestone:
                SetTitleText(titleOnlyText.top, spec.title, shown);
                // Null hides this line, which would otherwise lie across the milestone's banner.
                SetTitleText(titleOnlyText.sub, null, shown);
                AttachBanner(titleMilestone.bannerPos, spec, shown);
                SetTitleText(titleMilestone.sub, spec.sub, shown);
                break;
            default:
                SetupBannerTitle(spec.style == TitleStyle.WithBanner ? titleWithBanner : titleWithBannerIcon, spec, shown);
                break;
        }

        // Measured while the parts have their full size; PlayTitleAppearAsync shrinks them, to
        // nothing with the default titleStartScale of 0.
        titleBottomY = shown.Count > 0 ? shown.Min(BottomOf) : null;
        titleAppearTargets.Clear();
        // A milestone's banner hangs under another parent than these two, so it does grow in. With
        // a lone main line the list is empty, and TitleLead is just the start delay, .1 by
        // default.
        titleAppearTargets.AddRange(shown.Where(part =>
            part != ActiveMainText().transform && part.Parent != titleWithBanner.bannerPos
                && part.Parent != titleWithBannerIcon.bannerPos));
    }

    void SetupBannerTitle(TitleGroup group, TitleSpec spec, List<RectTransform> shown)
    {
        AttachBanner(group.bannerPos, spec, shown);
        SetTitleText(group.top, spec.main, shown);
        SetTitleText(group.sub, spec.sub, shown);
        if (group.icon == null)
            return;
        group.icon.Sprite = spec.icon;
        group.icon.gameObject.SetActive(spec.icon is not null);
        if (spec.icon is not null)
            shown.Add(group.icon.Rect);
    }

    static void SetTitleText(Label? label, StringWrapper? line, List<RectTransform> shown)
    {
        if (label == null)
            return;
        // For a null line the comparison gives false, so the label is hidden as it is for an empty
        // one.
        label.gameObject.SetActive(line?.IsNullOrEmpty() == false);
        if (line is not { Value.Length: > 0 } text)
            return;
        RtlTextHelper.SetText(label, text.IsLocalized ? text.Value : LocalizationHelper.GetString(text.Value));
        shown.Add(label.Rect);
    }

    void AttachBanner(RectTransform? bannerPos, TitleSpec spec, List<RectTransform> shown)
    {
        if (bannerPos == null || string.IsNullOrEmpty(spec.bannerName))
            return;
        // A missing template costs only the banner: the remaining lines are still set up, and
        // titleBottomY comes from them.
        if (Templates.Get(spec.bannerName) is not { } template)
        {
            DebugWrapper.LogError("RewardChestNewPopup.AttachBanner::can not find " + spec.bannerName);
            return;
        }

        var banner = template.Create(bannerPos);
        banner.transform.LocalPosition = new(tuning.GetBannerOffset(spec.bannerName), 0);
        if (tuning.GetBannerScale(spec.bannerName) is { } scale)
            banner.transform.LocalScale = new(scale);
        banner.Get<Canvas>().Live()?.Order = Canvas!.Order - 1;
        banner.SetActive(true);
        if (spec.bannerText is { Value.Length: > 0 } text)
            banner.GetInChildren<TitleHolder>().Live()?.SetTitle(text.Value, needLocalize: !text.IsLocalized);
        // Comes last, so that the caller's changes win over the place, scale and text set above.
        spec.configureBanner?.Invoke(banner);
        if (banner.transform is RectTransform rect)
            shown.Add(rect);
    }

    /// <summary>A text counts by its letters, anything else by its rectangle.</summary>
    float BottomOf(RectTransform part)
    {
        var area = part.Get<Label>().Live()?.TextBounds ?? part.Rect;
        // Goes through world space because the parts have different parents and scales, and their
        // bottoms must be comparable.
        return InPlane(part.ToWorld(new(area.Centre.X, area.Min.Y, 0))).Y;
    }

    [SkipExecTimeCheck]
    async Task PlayTitleAppearAsync()
    {
        // Kept before shrinking, since a banner may have a scale from the tuning table: one of .8
        // must return to .8, not to 1.
        var scales = titleAppearTargets.ConvertAll(static part => part.LocalScale);
        // Runs before the first await, thus still within the caller's call, so that no part shows
        // at full size first.
        foreach (var part in titleAppearTargets)
            part.LocalScale *= tuning.titleStartScale;
        await Wait.Frames(SequenceStartFrames, Alive);
        foreach (var (part, scale) in titleAppearTargets.Zip(scales))
            _ = Tween.Scale(part, scale, tuning.titleAppearDuration).Ease(Ease.OutBack).Delay(tuning.sequenceStartDelay).LinkTo(this);
    }
}
