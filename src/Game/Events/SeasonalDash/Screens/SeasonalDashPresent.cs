/*
 * Draws the gift of one stage and lets a click on it show that stage's rewards. Build wires the
 * parts and the click; DrawAll must then supply the stage's index, which later clicks use to look
 * up the rewards. Progress and received marks are read from SeasonalDash inside DrawAll, so a
 * change there shows up only when DrawAll runs again.
 */
namespace Orbolo;

/// <summary>The gift of a stage. It shakes while it waits, and tells what is in it.</summary>
public class SeasonalDashPresent : Component
{
    static readonly int shakeAnim = Animator.Hash("shake"), offAnim = Animator.Hash("off");

    [Bound] internal SeasonalRewardBoxChanger boxImgChanger = null!;
    [Bound] internal Animator anim = null!;
    [Bound] internal GameObject rewardRibbon = null!, checkIcon = null!;

    RewardBubble? rewardBubble;
    int presentNumber = -1;
    bool isClickable = true;

    /// <param name="isForceSetting">Wrapped and still, whatever became of it.</param>
    public void DrawAll(int presentNumber, bool isForceSetting)
    {
        if (presentNumber < 0)
            return;
        // The index counts from 0, while boxes and received marks count from 1: index 0 draws box
        // 1 and asks about stage 1.
        this.presentNumber = presentNumber;
        boxImgChanger.SetRewardBoxNum(presentNumber + 1);
        // GetReceiveItemIndex gives the first stage that waits, so with stages 1 and 2 both
        // unclaimed only the gift of stage 1 shakes.
        anim.Play(!isForceSetting && SeasonalDash.GetReceiveItemIndex() == presentNumber + 1 ? shakeAnim : offAnim);
        isClickable = isForceSetting || !SeasonalDash.IsReceivedItem(presentNumber + 1);
        rewardRibbon.SetActive(isClickable);
        checkIcon.SetActive(!isClickable);
    }

    public void OnClickChest()
    {
        if (!isClickable || presentNumber < 0)
            return;
        // A bubble from an earlier click is reused while it is live; otherwise a new one is made
        // under this gift.
        rewardBubble = rewardBubble.Live() ?? Templates.Get(RewardBubble.TemplateName)!.Create<RewardBubble>(transform);
        rewardBubble.transform.LocalPosition = new(0, 30, 0);
        rewardBubble.SetTransform(VerticalPosition.Above, HorizontalPosition.Auto);
        rewardBubble.Show(SeasonalDash.RewardTable[presentNumber]);
    }

    public bool GetStateRewardBubble() => rewardBubble != null && rewardBubble.gameObject.ActiveSelf;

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
        present.rewardRibbon = area.Pill("Reward", Tone.Red).transform.Parent!.At(0, -62).gameObject;
        present.checkIcon = area.CheckSeal(0, -52);
        present.anim = area.Add<Animator>()
            .State("off", new Clip().Part("Box").Angle((0, 0f)))
            .State("shake", Clip.Loop(1.2f).Part("Box").Angle((0, 0f), (.1f, 8f), (.25f, -8f), (.4f, 6f), (.5f, 0f), (1.2f, 0f)));
        return present;
    }
}
