/*
 * Draws the season name, the gauge and the tier badge from SeasonPassManager. Redraw sets
 * everything at once for a given progress, and Refresh calls it with the saved one. UpdateGauge
 * walks from one progress to another and ends in Redraw, so labels and roots agree with the gauge
 * again. While enabled, the holder also refreshes whenever the manager reports a change of state.
 */
namespace Orbolo;

/// <summary>The head of the pass: the season, and the keys towards the next tier.</summary>
public class SeasonPassInfoHolder : Component
{
    const string FlareName = "CircleFlare";
    const float SecondsOfTier = .8f;

    [Bound] internal Label seasonNumberText = null!, seasonNameText = null!, endlessBonusKeyCountText = null!;
    [Bound] internal SeasonPassTierHolder tierHolder = null!;
    [Bound] internal MaxAnchorGauge intGauge = null!;

    /// <summary>What is only shown with the premium pass, without it, with all tiers reached, and before that.</summary>
    [Bound] internal GameObject[] premiumRoot = [], freeRoot = [], allClearedRoot = [], inProgressRoot = [];

    static SeasonPassManager Manager => SeasonPassManager.Instance;

    /// <summary>
    /// Needs a loaded table, since Manager.Table is taken as not null.
    /// </summary>
    public ZelqResult Refresh() => Redraw(Manager.Table!, Manager.UserData.progress);

    public ZelqResult Redraw(SeasonPassTable rewardTable, int progress)
    {
        var (shown, goal) = Manager.GetDisplay(progress);
        seasonNameText.Write(rewardTable.seasonDisplayName);
        seasonNumberText.Write("Season {0}", SeasonPassManager.GetCurrentSeasonNumber());
        endlessBonusKeyCountText.Text = $"{Manager.UserData.endlessBonusKeys}";
        intGauge.UpdateGaugeImmediate(shown, goal);
        Show(premiumRoot, Manager.IsPremium);
        Show(freeRoot, !Manager.IsPremium);
        Show(allClearedRoot, Manager.IsClearAllTier);
        Show(inProgressRoot, !Manager.IsClearAllTier);
        return RedrawLevelHolder(Manager.GetTier(progress));

        static void Show(GameObject[] parts, bool isShown) => Array.ForEach(parts, part => part.SetActive(isShown));
    }

    public ZelqResult RedrawLevelHolder(int tier) => tierHolder.Setup(tier, Manager.IsClearAllTier);

    /// <summary>Fills the gauge tier by tier.</summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> UpdateGauge(int before, int current)
    {
        // Tiers count from one, rewards from zero. Going from 3 of 5 in tier 2 to 2 of 8 in tier 3
        // first runs 3 to 5 in .32 s (2 * .8 / 5), then 0 to 2 in .2 s (2 * .8 / 8).
        var first = Manager.GetTier(before);
        var last = Manager.GetTier(current);
        for (var tier = first; tier <= last; tier++)
        {
            var goal = Manager.Table!.rewards[tier - 1].howMany;
            var from = tier == first ? Manager.GetDisplay(before).Progress : 0;
            var to = tier == last ? Manager.GetDisplay(current).Progress : goal;
            // The gauge already stood in the first tier, so only the tiers entered after it are
            // celebrated.
            if (tier > first)
                CelebrateTier();
            RedrawLevelHolder(tier);
            intGauge.UpdateGaugeImmediate(from, goal);
            // A full tier takes SecondsOfTier whatever its goal; Math.Max keeps a goal of zero
            // from dividing by zero.
            await intGauge.UpdateGaugeAsync(to, goal, (to - from) * SecondsOfTier / Math.Max(goal, 1));
            // The holder may be destroyed during the wait, and its parts must not be touched then.
            if (this == null)
                return ZelqResult.Success;
        }
        return Redraw(Manager.Table!, current);
    }

    protected override void OnEnable() => Manager.OnSeasonPassStateChanged += OnStateChanged;

    /// <summary>
    /// Must mirror OnEnable, or the manager would keep calling a disabled holder and a second
    /// enable would subscribe twice.
    /// </summary>
    protected override void OnDisable() => Manager.OnSeasonPassStateChanged -= OnStateChanged;

    [Template(FlareName)]
    static GameObject BuildFlare()
    {
        var root = GameObject.Rect(FlareName);
        root.Add<EffectHandler>().effectSecond = 1;
        var burst = root.transform.Group("burst");
        burst.LocalScale = new(70);
        burst.Wave(KeyColour.Honey.Light, 2, .45f);
        burst.Flare(Tint.White, 2, .3f);
        return root;
    }

    void CelebrateTier()
    {
        SoundWrapper.Play("play_progress", playHaptic: true);
        tierHolder.transform.CustomPunchScale(Vector3.One);
        EffectHandler.CreateEffect(FlareName, tierHolder.transform);
    }

    void OnStateChanged() => Refresh();
}
