/*
 * Shows one step of the bar as a goal that gives way to a check mark. SetSectionState sets the
 * state at once, and ShowCheckWithAnim plays the change to done. Both keep one rule: of the count
 * disc, the level label and the check, exactly one is switched on.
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
        isCountBasedObj.SetActive(isCountBased && !isClear);
        level.gameObject.SetActive(!isCountBased && !isClear);
        // Both labels get the value, though at most one of them is visible.
        levelCount.Text = valueText;
        level.Write("Lv.{0}", valueText);
        completeObj.SetActive(isClear);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    public async Task ShowCheckWithAnim(CancellationToken cancellationToken)
    {
        var check = completeObj.transform;
        check.LocalScale = Vector3.Zero;
        completeObj.SetActive(true);
        isCountBasedObj.SetActive(false);
        level.gameObject.SetActive(false);
        await Tween.Sequence().LinkTo(this)
            .Append(Tween.Scale(check, 1.15f, .2f).Ease(Ease.OutSine))
            .Append(Tween.Scale(check, .85f, .1f))
            .Append(Tween.Scale(check, 1, .1f))
            .Await(cancellationToken);
        // Leaves before the sound and the effect if the token was cancelled during the .4 s of the
        // tween.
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
        // The count lies on this disc, so hiding the disc hides both.
        section.isCountBasedObj = disc.gameObject;
        section.levelCount = disc.Label("", new(24, Pal.InkSoft), 48).At(0, 3);
        section.completeObj = section.CheckSeal(0, 0);
        return section;
    }
}
