/*
 * Holds the parts from which a view of the dash is put together: a step with its goal, a stage's
 * tab and a stage's gift. Each is made by its static Build, which creates the children and fills
 * the bound fields, and is then driven by its caller through methods that switch those children on
 * and off. Steps and tabs are told their state, while the gift asks SeasonalDash for its own.
 */
namespace Orbolo;

/// <summary>One step on the bar: its piece, and its goal or a check mark.</summary>
public class EventSection : Component
{
    [Bound] internal Image icon = null!;
    [Bound] internal Label level = null!, levelCount = null!;
    [Bound] internal GameObject completeObj = null!, isCountBasedObj = null!;

    public ZelqResult SetSectionState(Sprite? iconSprite, string valueText, bool isClear, bool isCountBased)
    {
        icon.Sprite = iconSprite;
        // Just one of the three marks is shown. A cleared step has the check, and an open one has
        // either the disc with a count or the level text, as the season goes by counts or by
        // levels.
        isCountBasedObj.SetActive(isCountBased && !isClear);
        level.gameObject.SetActive(!isCountBased && !isClear);
        levelCount.Text = valueText;
        RtlTextHelper.SetText(level, LocalizedStringFormatter.Format("Lv.{0}", valueText));
        completeObj.SetActive(isClear);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    public async Task ShowCheckWithAnim(CancellationToken cancellationToken)
    {
        var check = completeObj.transform;
        // The scale goes to zero before the check is switched on; otherwise it would stand at full
        // size for a moment before growing.
        check.LocalScale = Vector3.Zero;
        completeObj.SetActive(true);
        isCountBasedObj.SetActive(false);
        level.gameObject.SetActive(false);
        // The check grows to 1.15, dips to .85 and settles at 1, which takes .2 + .1 + .1 = .4
        // seconds.
        await Tween.Sequence().LinkTo(this)
            .Append(Tween.Scale(check, 1.15f, .2f).Ease(Ease.OutSine))
            .Append(Tween.Scale(check, .85f, .1f))
            .Append(Tween.Scale(check, 1, .1f))
            .Await(cancellationToken);
        // A cancelled animation ends here, so the sound and the effect come only after a check
        // that was played out.
        cancellationToken.ThrowIfCancellationRequested();
        SoundWrapper.Play("common_getitem");
        EffectHandler.CreateEffect("CheckEffect", transform);
    }

    internal static EventSection Build(Component parent, float x, float y)
    {
        var section = parent.Rect("Step", 60, 60).At(x, y).Add<EventSection>();
        section.icon = section.Card(92, 88).At(0, 82).Icon("icon_gift", 68).At(0, 3);
        section.level = section.Label("", new(26, Pal.White), 120).InkOutlined();
        var disc = section.Icon("round_plain", 56);
        section.isCountBasedObj = disc.gameObject;
        section.levelCount = disc.Label("", new(24, Pal.InkSoft), 48).At(0, 3);
        section.completeObj = section.CheckSeal(0, 0);
        return section;
    }
}

/// <summary>The tab of a stage.</summary>
public class EventToggleTab : Component
{
    [Bound] internal Label[] btnText = null!;
    [Bound] internal GameObject lockIcon = null!, inActiveObj = null!, activeObj = null!;
    internal int index;

    public bool IsOpenState { get; private set; }
    public bool IsSelected { get; private set; }

    /// <summary>
    /// Also clears the selection, so a tab that should be chosen needs UpdateToggleState(true)
    /// after this call.
    /// </summary>
    public void InitOpenState(bool openState)
    {
        IsOpenState = openState;
        lockIcon.SetActive(!openState);
        UpdateToggleState(false);
    }

    /// <summary>
    /// Does not look at IsOpenState: a locked tab can be selected too, so the caller decides
    /// whether that is allowed.
    /// </summary>
    public void UpdateToggleState(bool flag)
    {
        IsSelected = flag;
        activeObj.SetActive(flag);
        inActiveObj.SetActive(!flag);
    }

    internal static EventToggleTab Build(Component parent, int index)
    {
        // Tabs are centred on index 1: indexes 0, 1 and 2 stand at x = -204, 0 and 204.
        var area = parent.Rect($"Stage {index + 1}", 192, 72).At((index - 1) * 204, 0).Add<Image>().Tinted(Tint.Clear);
        var tab = area.Add<EventToggleTab>();
        var resting = area.Box("button_sky_112", 192, 112).At(0, -28);
        var chosen = area.Box("button_coral_112", 192, 112).At(0, -16);
        tab.index = index;
        tab.inActiveObj = resting.gameObject;
        tab.activeObj = chosen.Off().gameObject;
        tab.btnText =
        [
            resting.Label("", new(28, Pal.White, Outline: Tone.Blue), 120).At(0, 24),
            chosen.Label("", new(34, Pal.White, Outline: Tone.Red), 170).At(0, 20),
        ];
        tab.lockIcon = area.Icon("icon_lock", 44).At(-78, 16).gameObject;
        return tab;
    }

    /// <summary>
    /// Reads index and btnText, so Build must have set both before this runs. The resting and the
    /// chosen face get the same text, with index 0 reading as stage 1.
    /// </summary>
    protected override void OnCreate()
    {
        foreach (var label in btnText)
            RtlTextHelper.SetText(label, LocalizedStringFormatter.Format("Stage {0}", index + 1));
    }
}

/// <summary>The gift of a stage. It shakes while it waits, and tells what is in it.</summary>
public class SeasonalDashPresent : Component
{
    static readonly int shakeAnim = Animator.Hash("shake"), offAnim = Animator.Hash("off");

    [Bound] internal SeasonalRewardBoxChanger boxImgChanger = null!;
    [Bound] internal Animator anim = null!;
    [Bound] internal GameObject rewardRibbon = null!, checkIcon = null!;

    RewardBubble? rewardBubble;
    /// <summary>
    /// Stays -1 until DrawAll is given a real index, and OnClickChest ignores clicks until then.
    /// </summary>
    int presentNumber = -1;
    bool isClickable = true;

    /// <param name="isForceSetting">Wrapped and still, whatever became of it.</param>
    public void DrawAll(int presentNumber, bool isForceSetting)
    {
        if (presentNumber < 0)
            return;
        this.presentNumber = presentNumber;
        boxImgChanger.SetRewardBoxNum(presentNumber + 1);
        anim.Play(!isForceSetting && SeasonalDash.GetReceiveItemIndex() == presentNumber + 1 ? shakeAnim : offAnim);
        // A forced drawing stays clickable with its ribbon even if the stage was received.
        // Otherwise a received stage swaps the ribbon for the check and no longer answers clicks.
        isClickable = isForceSetting || !SeasonalDash.IsReceivedItem(presentNumber + 1);
        rewardRibbon.SetActive(isClickable);
        checkIcon.SetActive(!isClickable);
    }

    public void OnClickChest()
    {
        if (!isClickable || presentNumber < 0)
            return;
        rewardBubble = rewardBubble.Live() ?? Templates.Get(RewardBubble.TemplateName)!.Create<RewardBubble>(transform);
        rewardBubble.transform.LocalPosition = new(0, 30, 0);
        rewardBubble.SetTransform(VerticalPosition.Above, HorizontalPosition.Auto);
        rewardBubble.Show(SeasonalDash.RewardTable[presentNumber]);
    }

    public bool GetStateRewardBubble() => rewardBubble != null && rewardBubble.gameObject.ActiveSelf;

    /// <summary>
    /// Acts only on a bubble that is showing, by the same call that its blocker answers. The field
    /// is kept, so a later click can reuse the bubble if it is still live.
    /// </summary>
    public void KillAndAbandonBubble()
    {
        if (GetStateRewardBubble())
            rewardBubble!.OnPointerDownBlocker();
    }

    internal static SeasonalDashPresent Build(Component parent)
    {
        var area = parent.Rect("Present", 130, 150).Add<Image>().Tinted(Tint.Clear);
        var present = area.Add<SeasonalDashPresent>();
        area.AsButton().OnClick(present.OnClickChest);
        present.boxImgChanger = area.SeasonGift(136).At(0, 12);
        // The pill's parent object is taken, so switching the ribbon hides its background along
        // with the text.
        present.rewardRibbon = area.Pill("Reward", Tone.Red).transform.Parent!.At(0, -62).gameObject;
        present.checkIcon = area.CheckSeal(0, -52);
        // The shake swings for .5 seconds and then rests at angle 0 until the loop ends at 1.2
        // seconds. The "off" state turns the box back to 0, so a gift stopped in mid-swing does
        // not stay tilted.
        present.anim = area.Add<Animator>()
            .State("off", new Clip().Part("Box").Angle((0, 0f)))
            .State("shake", Clip.Loop(1.2f).Part("Box").Angle((0, 0f), (.1f, 8f), (.25f, -8f), (.4f, 6f), (.5f, 0f), (1.2f, 0f)));
        return present;
    }
}
