/*
 * Plays a sample reward track, in which buttons add to the manager's count and the bar runs from
 * the old total to the new one. Earn changes the manager first and then starts ChangeAsync, which
 * flies the gain to the mission icon, redraws the old state and fills the bar tier by tier. The
 * view stores no count; each step finds its tier from a total through TierAt. Initialize must run
 * before anything that looks up a tier, because the manager is null until then.
 */
namespace ZelqModule.CollectionEvent.Sample;

/// <summary>Shows how a track is drawn: a gain lands, the bar runs through the tiers, and the reward changes with each.</summary>
public class CollectionEventProgressView : Component
{
    const float Seconds = 0.5f, Overshoot = 2.5f;

    [Bound] internal ProgressBar progressBar = null!;
    [Bound] internal Transform missionTfm = null!, rewardTfm = null!, collectEffectTfm = null!, collectEffectDeparture = null!;
    [Bound] internal Label rewardText = null!, collectEffectCountText = null!;

    public CollectionEventManager? Manager { get; private set; }

    public void Initialize(CollectionEventManager manager)
    {
        Manager = manager;
        ChangeImmediately(0);
    }

    public void ChangeImmediately(int collectCount)
    {
        var tier = TierAt(collectCount, out var onTier);
        collectEffectTfm.gameObject.SetActive(false);
        // The cast keeps this from being an integer division, which would give 0 for 5 of 10
        // instead of 0.5.
        progressBar.ChangeImmediately((float)onTier / tier.collectCount);
        rewardText.Text = string.Join('\n', tier.RewardInfos.Select(reward => $"{reward.Name}/{reward.CountOrMinutes}"));
    }

    public async Task<int> ShowGainEffectAsync(int gainCount)
    {
        collectEffectTfm.gameObject.SetActive(true);
        collectEffectTfm.Position = collectEffectDeparture.Position;
        collectEffectCountText.Text = $"x{gainCount}";
        await Tween.Scale(collectEffectTfm, 0, 1, 0.25f).Ease(Ease.OutBack);
        await Wait.Seconds(1, Alive);
        // X and Y move with different easing, which bends the path into a curve. All three tweens
        // last equally long, so waiting for the scale alone covers the two moves.
        _ = Tween.MoveX(collectEffectTfm, missionTfm.Position.X, Seconds).Ease(Ease.OutQuad);
        _ = Tween.MoveY(collectEffectTfm, missionTfm.Position.Y, Seconds).Ease(Ease.InQuad);
        await Tween.Scale(collectEffectTfm, 0, Seconds).Ease(Ease.InCirc);
        return ZelqConstants.Success;
    }

    /// <returns>The tiers that the gain cleared.</returns>
    public async Task<List<Tier>> ChangeAsync(int gainCount, int resultCount)
    {
        await ShowGainEffectAsync(gainCount);
        // The manager already holds the new total, so the starting point is worked back: a total
        // of 30 after a gain of 5 starts at 25.
        var count = resultCount - gainCount;
        ChangeImmediately(count);

        var cleared = new List<Tier>();
        // Each pass fills at most one tier. With tiers of 10, 15, 20 and 25, a gain of 50 from 0
        // takes 10, 15 and 20, clears three tiers, and ends at 5 of 25. This needs GetTierIndex to
        // count a full tier as the start of the next.
        while (count < resultCount)
        {
            var tier = TierAt(count, out var onTier);
            var taken = Math.Min(resultCount - count, tier.collectCount - onTier);
            count += taken;
            await progressBar.ChangeAsync((float)(onTier + taken) / tier.collectCount, Seconds, cancellationToken: Alive);
            // A bar that isn't full means the gain is used up, so the loop condition ends the run.
            if (onTier + taken < tier.collectCount)
                continue;
            cleared.Add(tier);
            // After the last tier there is no next reward to swap in, and whatever is left of the
            // gain is not drawn.
            if (tier == Manager!.Initializer.Tiers.Last())
                break;
            // The reward text is changed while the card is scaled to nothing, so the switch itself
            // is not seen.
            await Tween.Scale(rewardTfm, 0, Seconds).Ease(Ease.InBack, Overshoot);
            ChangeImmediately(count);
            await Tween.Scale(rewardTfm, 1, Seconds).Ease(Ease.OutBack, Overshoot);
        }
        return cleared;
    }

    public void OnClickInitSample() => Initialize(new(new SampleInitializer()));

    public void OnClickReset()
    {
        Manager!.ResetRecords();
        ChangeImmediately(0);
    }

    public void OnClickEarn5() => Earn(5);

    public void OnClickEarn50() => Earn(50);

    public void OnClickEarn500() => Earn(500);

    /// <summary>Where an event would open its own popup.</summary>
    public void OnClickOpenPopup()
    {
    }

    void Earn(int count)
    {
        // The count is added first because the total read on the next line has to include it.
        Manager!.AddCollectCount(count);
        ChangeAsync(count, Manager.GetTotalCollectCount()).Forget();
    }

    Tier TierAt(int count, out int onTier) => Manager!.Initializer.Tiers.ElementAt(Manager.GetTierIndex(count, out onTier));

    [Template(nameof(CollectionEventProgressView))]
    static GameObject Build()
    {
        var view = GameObject.Rect(nameof(CollectionEventProgressView)).Add<CollectionEventProgressView>();
        var panel = view.Panel(640, 420);
        var filling = panel.Box("gauge", 360, 36).At(-40, 110).Box("gauge_honey", 352, 28);
        filling.Mode = ImageMode.Filled;
        view.progressBar = filling.With<ProgressBar>(bar => bar.barImage = filling);
        view.missionTfm = panel.Icon("star", 64).At(-240, 110).transform;
        view.rewardTfm = panel.Card(130, 80).At(220, 110).transform;
        view.rewardText = view.rewardTfm.Label("", TextLook.Small, 120, lines: 2);
        view.collectEffectDeparture = panel.Rect("Departure").At(0, 30);
        view.collectEffectCountText = panel.Label("", TextLook.Number, 160).Off();
        // This is the label's own transform, so hiding, moving or scaling the effect does the same
        // to the count text.
        view.collectEffectTfm = view.collectEffectCountText.transform;

        panel.Button("+5", Tone.Blue, 160, 72).At(-180, -40).OnClick(view.OnClickEarn5);
        panel.Button("+50", Tone.Blue, 160, 72).At(0, -40).OnClick(view.OnClickEarn50);
        panel.Button("+500", Tone.Blue, 160, 72).At(180, -40).OnClick(view.OnClickEarn500);
        panel.RoundButton("play", Tone.Green).At(-100, -135).OnClick(view.OnClickInitSample);
        panel.RoundButton("rotate").At(0, -135).OnClick(view.OnClickReset);
        panel.RoundButton("info").At(100, -135).OnClick(view.OnClickOpenPopup);
        return view.gameObject;
    }
}
