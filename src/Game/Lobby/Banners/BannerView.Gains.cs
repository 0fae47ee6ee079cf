namespace Orbolo;

partial class BannerView
{
    /// <summary>Where a gain appears: so far from the banner, towards the middle of the page.</summary>
    const float GainDistance = 128;

    /// <summary>A token pops up beside the banner with "+N", and jumps into it.</summary>
    /// <param name="token">The name of its picture.</param>
    /// <param name="count">What was gained in all; 0 for a token without a number.</param>
    /// <param name="multiplier">Above 1 the number shows without it first, and is then raised.</param>
    public async Task<ZelqResult> PlayGainAsync(string token, int count, int multiplier = 1)
    {
        if (!gameObject.ActiveInHierarchy)
            return ZelqResult.Success;
        var way = transform.Position.X > 0 ? -1 : 1;
        var gain = this.Rect("Gain", 56, 56).At(way * GainDistance, 14).Scaled(0);
        gain.Halo(120, Pal.White with { A = .8f });
        gain.Icon(token, 56);
        var isRaised = multiplier > 1 && count >= multiplier;
        var number = gain.Label("", new(32, Pal.White, Outline: Tone.Yellow), 120).At(0, -38);
        number.Text = count > 0 ? $"+{(isRaised ? count / multiplier : count)}" : "";

        var show = Tween.Sequence().LinkTo(gain).Append(Tween.Scale(gain, 1, .25f).Ease(Ease.OutBack)).Wait(.3f);
        if (isRaised)
            show = show.Call(() => number.Text = $"+{count}").Append(Tween.PunchScale(number, .5f, .3f)).Wait(.1f);
        await show
            .Call(static () => SoundWrapper.Play("token_fly", minimumInterval: .1f))
            .Append(Tween.JumpAnchored(gain, Body.AnchoredPosition, 36, 1, .35f).Ease(Ease.InQuad))
            .Join(Tween.Scale(gain, .6f, .35f).Ease(Ease.InCubic));
        Destroy(gain.Live()?.gameObject);
        if (this != null)
            await Beat();
        return ZelqResult.Success;
    }

    /// <summary>Something has arrived.</summary>
    public Task Beat()
    {
        SoundWrapper.Play("common_getitem", minimumInterval: .1f);
        Tweens.Kill(Body);
        return Tween.Scale(Body, 1.15f, 1, .25f).Await();
    }
}
