/*
 * Runs a shared animation for small signs and returns the tween, so that the caller can add what
 * happens at the end, as PlusMinusHandler does to destroy its sign.
 */
namespace Orbolo;

[NonTryCatchable]
static class FloatUp
{
    /// <summary>A sign pops up, settles, rises and fades, in 0.6 s.</summary>
    public static Tween Play(Component sign, Graphic look)
    {
        sign.transform.LocalScale = new(0.5f);
        return Tween.Sequence().LinkTo(sign)
            .Insert(0, Tween.Scale(sign, 1.2f, 0.15f).Ease(Ease.OutBack))
            .Insert(0.15f, Tween.Scale(sign, 1, 0.15f))
            .Insert(0.3f, Tween.MoveLocal(sign, new(0, 0.5f, 0), 0.3f).Relative())
            .Insert(0.3f, Tween.Color(look, Tint.White with { A = 0 }, 0.3f));
    }
}
