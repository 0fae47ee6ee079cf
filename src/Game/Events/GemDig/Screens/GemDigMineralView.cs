/*
 * Shows one gem and plays its discovery. Build makes a switched-off template with a hollow, a soft
 * shadow, the picture and a halo; the popup copies it, switches the copy on and calls Initialize.
 * PlayDiscoverAnimation later pops the gem, flies it to its slot and has it switched off. The
 * animator's triggers light the halo, while tweens move and scale the rest.
 */
namespace Orbolo;

/// <summary>A gem under the ice, and its flight into the suitcase.</summary>
public class GemDigMineralView : Component
{
    /// <summary>
    /// The names must match the trigger states in Build, or the halo would not light.
    /// </summary>
    static readonly int Appear = Animator.Hash("appear"), Complete = Animator.Hash("complete");

    /// <summary>The bounces of a found gem: its size, its shadow's place, and the seconds.</summary>
    static readonly (float Scale, Vector2 Shadow, float Seconds, Ease Ease)[] Pops =
    [
        (1.4f, new(14, -16.2f), .15f, Ease.OutQuad), (1.25f, new(12.5f, -14.4f), .13f, Ease.InQuad),
        (1.35f, new(13.5f, -15.6f), .1f, Ease.OutQuad), (1.3f, new(13, -15), .1f, Ease.InQuad),
    ];

    [Bound] internal Image mineralImage = null!, shadowImage = null!, boardShadowImage = null!;
    [Bound] internal Animator animator = null!;

    public void Initialize(Sprite? sprite, bool animated, Sprite? boardShadowSprite, Sprite? softShadow)
    {
        mineralImage.Sprite = sprite;
        shadowImage.Sprite = softShadow;
        shadowImage.Color = Tint.Clear;
        boardShadowImage.Sprite = boardShadowSprite;
        boardShadowImage.Enabled = boardShadowSprite != null;
        if (animated)
            Tween.Scale(transform, 0, 1, .25f).Ease(Ease.OutBack);
    }

    /// <summary>
    /// Lands after about 1.28 seconds: .05 of waiting, .48 of pops, .25 of rest and .5 of flight.
    /// The task ends there, while the view is switched off .6 seconds later.
    /// </summary>
    [NonTryCatchable]
    public async Task PlayDiscoverAnimation(Transform? targetSlot, float targetScale)
    {
        // The pops multiply this scale, but targetScale is used as it is.
        var start = transform.LocalScale;
        boardShadowImage.Enabled = false;
        SoundWrapper.Play("gem_shine");
        animator.SetTrigger(Appear);
        await Wait.Seconds(.05f, Alive);

        var pop = Tween.Sequence();
        foreach (var (scale, shadow, seconds, ease) in Pops)
        {
            // Append puts the pops one after another, and Join moves the shadow along. The
            // shadow's x is ten times the scale (1.4 gives 14), so change both together.
            pop = pop.Append(Tween.Scale(transform, start * scale, seconds).Ease(ease))
                .Join(Tween.MoveAnchored(shadowImage.Rect, shadow, seconds).Ease(ease));
        }
        await pop.Insert(0, Tween.Alpha(shadowImage, .15f, .1f)).Await(Alive);
        await Wait.Seconds(.25f, Alive);

        var from = transform.Position;
        // Without a live slot the end is the start, so the distance is 0 and the gem stays in
        // place.
        var end = targetSlot.Live()?.Position ?? from;
        // The path sags below the midpoint by .35 of the distance: 4 units apart gives 1.4.
        var dip = (from + end) / 2 - Vector3.UnitY * .35f * Vector3.Distance(from, end);
        // Growing for .2 and shrinking for .3 fills the .5 of the path, as do the shadow's .28 and
        // .22.
        await Tween.Sequence()
            .Append(Tween.Path(transform, [dip, end], .5f).Ease(Ease.InOutSine))
            .Insert(0, Tween.Scale(transform, start * 1.4f, .2f).Ease(Ease.InSine))
            .Insert(.2f, Tween.Scale(transform, targetScale, .3f).Ease(Ease.OutSine))
            .Insert(0, Tween.MoveAnchored(shadowImage.Rect, new(15, -30), .28f))
            .Insert(.28f, Tween.Alpha(shadowImage, 0, .22f))
            .Insert(.28f, Tween.MoveAnchored(shadowImage.Rect, Vector2.Zero, .22f).Ease(Ease.InQuad))
            .Await(Alive);
        HapticHelper.TryPlayHaptic(HapticType.Medium);
        animator.SetTrigger(Complete);
        // The .6 outlasts the complete clip, which needs .4.
        _ = Tween.Call(.6f, () => gameObject.SetActive(false)).LinkTo(this);
    }

    internal static GemDigMineralView Build(Component parent)
    {
        const float rim = -7.5f, blur = -16;
        var view = parent.Rect("Gem").Off().Add<GemDigMineralView>();
        view.boardShadowImage = view.Picture("dig_hollow_2x2").Fill(rim, rim, rim, rim).Tinted(Pal.White with { A = .3f });
        view.shadowImage = view.Picture("dig_shade_2x2").Fill(blur, blur, blur, blur);
        view.mineralImage = view.Picture("dig_gem_2x2").Fill();
        view.Halo(240, Pal.White with { A = 0 });
        view.animator = view.Add<Animator>().State("idle")
            .TriggerState("appear", new Clip(.5f).Part("Halo").Alpha((0, 0), (.15f, .8f), (.5f, 0)))
            .TriggerState("complete", new Clip(.4f).Part("Halo").Alpha((0, .7f), (.4f, 0)));
        return view;
    }
}
