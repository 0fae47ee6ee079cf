using System.Globalization;

namespace Orbolo;

/// <summary>
/// The face of a banner: plate, hero, pill and corner. The feature's banner
/// decides what it shows; see <see cref="BannerKit"/>.
/// </summary>
public partial class BannerView : Component
{
    /// <summary>The ring is open at its foot, behind the pill: by this part of the circle on each side.</summary>
    const float RingGap = 38 / 360f;

    static readonly KeyColour Grey = new("off", Tint.Hex(0xE2E2DC), Tint.Hex(0xCBCEC9), Tint.Hex(0x7F8D8C));
    static readonly Tint LastHour = Tint.Hex(0xC22F3C), Finished = Tint.Hex(0x23823C);

    [Bound] internal CustomButton Button = null!;

    /// <summary>The plate with all that is on it; gains fly here.</summary>
    [Bound] internal RectTransform Body = null!;

    [Bound] internal RectTransform Pill = null!, LockIcon = null!;
    [Bound] internal Image Hero = null!, Ring = null!;
    [Bound] internal Label Caption = null!, RankText = null!, CountText = null!;

    /// <summary>Writes the caption once it has a key.</summary>
    [Bound] internal TimerHolder Timer = null!;

    [Bound] internal Image plate = null!, sheen = null!, face = null!, pillFace = null!;
    [Bound] internal RectTransform dots = null!;

    BannerLook look = null!;

    public bool IsLocked { get; private set; }

    /// <summary>How full the ring is, from 0 to 1.</summary>
    public float Progress
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            Ring.FillAmount = field > 0 ? float.Lerp(RingGap, 1 - RingGap, field) : 0;
        }
    }

    protected override void OnCreate() => Timer.onSecondChanged.Add(TintByTime);

    /// <summary>Another hero and colour, as a season's theme has them. The shape stays.</summary>
    public void SetLook(BannerLook value)
    {
        look = value;
        Hero.Sprite = Sprites.Get(look.Hero);
        Paint();
    }

    /// <summary>Open, with the time that is left of a timer.</summary>
    public void ShowTimer(string timerKey)
    {
        SetLocked(false);
        Timer.IsTextPaused = false;
        Timer.SetTimer(timerKey);
        TintByTime();
    }

    /// <summary>Open, with words of its own, such as "Free".</summary>
    public void ShowCaption(string? text) => ShowWords(text, Pal.LagoonDeep, isLocked: false);

    /// <summary>Over, and the result waits.</summary>
    public void ShowFinished()
    {
        ShowWords(LocalizationHelper.GetString("Finished"), Finished, isLocked: false);
        SetRank(0);
    }

    public void ShowLocked(int unlockLevel)
    {
        ShowWords(LocalizedStringFormatter.Format("Lv.{0}", unlockLevel), Pal.InkSoft, isLocked: true);
        SetRank(0);
        SetCount(0);
    }

    /// <summary>For banners that write the caption with a clock of their own.</summary>
    public void TintPill(TimeSpan left) => pillFace.Color = left > TimeSpan.Zero && left.TotalHours < 1 ? LastHour : Pal.LagoonDeep;

    /// <param name="rank">0 hides it.</param>
    public void SetRank(int rank)
    {
        RankText.transform.Parent!.Get<Image>()!.Sprite = Sprites.Get(rank == 1 ? "badge_honey" : "badge_sky");
        ShowCorner(RankText, rank);
    }

    /// <summary>A negative rank is one that isn't known.</summary>
    public ZelqResult SetRankOrDash(int rank)
    {
        // Any number but the golden 1 brings the plain disc for the dash.
        SetRank(rank < 0 ? 9 : rank);
        if (rank < 0)
            RankText.Text = "-";
        return ZelqResult.Success;
    }

    /// <param name="count">The tokens to spend; 0 hides it.</param>
    public void SetCount(int count) => ShowCorner(CountText, count);

    public Task AnimateProgress(float to, float seconds = .45f) =>
        Tween.Value(Progress, to, seconds, value => Progress = value).Ease(Ease.OutCubic).LinkTo(this).Await();

    void ShowWords(string? text, Tint pill, bool isLocked)
    {
        SetLocked(isLocked);
        Timer.StopTimer();
        Timer.IsTextPaused = true;
        RtlTextHelper.SetText(Caption, text);
        pillFace.Color = pill;
    }

    static void ShowCorner(Label label, int number)
    {
        var disc = (RectTransform)label.transform.Parent!;
        disc.gameObject.SetActive(number > 0);
        label.Text = number > 999 ? "999+" : number.ToString(CultureInfo.InvariantCulture);
        disc.SetWidth(Math.Max(32, 17 + 11 * label.Text.Length));
    }

    /// <summary>The hero is grey while it is locked, and so is an icon that a banner has put on it.</summary>
    public void GreyHero()
    {
        foreach (var picture in Hero.AllInChildren<Image>(includeInactive: true))
            if (IsLocked || picture.Get<HueSaturationController>() != null)
                picture.gameObject.GetOrAdd<HueSaturationController>().SetValues(0, IsLocked ? -100 : 0, IsLocked ? 18 : 0);
    }

    void TintByTime() => TintPill(Timer.TimerKey is { } key ? LocalTimerManager.GetSpan(key) : default);

    void SetLocked(bool isLocked)
    {
        if (IsLocked == isLocked)
            return;
        IsLocked = isLocked;
        GreyHero();
        Paint();
    }

    void Paint()
    {
        var key = IsLocked ? Grey : look.Key;
        plate.Color = Tint.Lerp(key.Base, key.Line, look.HasRing ? .55f : .2f);
        sheen.Color = look.HasRing ? key.Line : key.Light;
        face.Color = Tint.Lerp(key.Light, Pal.White, .6f);
        pillFace.Color = Pal.LagoonDeep;
        Ring.gameObject.SetActive(look.HasRing && !IsLocked);
        dots.gameObject.SetActive(!IsLocked);
        LockIcon.gameObject.SetActive(IsLocked);
    }
}
