/*
 * Checks the parts of the screen that count or are used again: the combo gauge, the butterfly
 * mission, and the pooled effects. The tests pass callbacks that raise a counter, let frames run
 * with Seconds, and compare counter and display at chosen moments. Within a test the steps build
 * on each other, since gauge, mission and pools keep their state from one call to the next.
 */
namespace Orbolo.Tests;

public class GaugeTests : ViewTest
{
    [Fact]
    public void A_gauge_fills_shows_the_combo_and_stays_full()
    {
        var gauge = Stage.beamComboProgress;
        gauge.comboText = GameObject.Rect("combo", gauge.transform).Add<Label>();
        var done = 0;
        // The new share, 1 / 7, is returned at once, while the bar itself moves later; GetGauge is
        // therefore read after the wait.
        Assert.Equal(1 / 7f, gauge.SetGauge(7, 1, () => done++, true));
        Seconds(2);
        Assert.Equal((0, 0.143f), (done, MathF.Round(gauge.GetGauge(), 3)));

        gauge.SetGauge(7, 2, () => done++, true);
        Assert.Equal("Combo\n x2", gauge.comboText.Text);
        Seconds(1.6f);
        Assert.Equal((1, false), (done, gauge.comboText.gameObject.ActiveSelf));

        // Nine of seven is capped at 1, and the full gauge shows its own object in place of the
        // icon.
        Assert.Equal(1, gauge.SetGauge(7, 9, null, false));
        Assert.True(gauge.gaugeFullObj.ActiveSelf && !gauge.icon.gameObject.ActiveSelf);
        // Three of seven would be less than half, but a full gauge doesn't go down again until
        // InitGauge.
        Assert.Equal(1, gauge.SetGauge(7, 3, null, false));
        Seconds(0.5f);
        Assert.Equal(1, gauge.GetGauge());

        // The arrow shows on every third turn that the booster waits.
        var shown = new List<bool>();
        for (var turn = 0; turn < 8; turn++)
        {
            gauge.IncreaseWaitTurn();
            shown.Add(gauge.TryActivateArrow(false));
        }
        // The first arrow comes on the fourth wait and the next on the seventh, at indexes 3 and
        // 6: the first three turns pass without one.
        Assert.Equal([false, false, false, true, false, false, true, false], shown);

        gauge.InitGauge(isComboBroken: false);
        Assert.Equal((0, true), (gauge.GetGauge(), gauge.icon.gameObject.ActiveSelf));
    }

    [Fact]
    public void Butterflies_are_counted_when_they_reach_the_panel()
    {
        var mission = Stage.missionHandler;
        mission.Init(new() { butterflyCount = 2 }, 0);
        Assert.Equal("0/2", mission.missionText.Text);
        var nested = 0;
        var counted = 0;
        for (var i = 0; i < 2; i++)
            mission.PlayButterflyFlyToMissionAnimation(BubbleColor.Red, new(i, 2, 0), new(0, -3, 0),
                new(3, -6, 0), Stage.effectContainer, () => nested++, () => counted++);
        Seconds(1.5f);
        // The two callbacks mark different moments. After 1.5 seconds the first has run for both
        // butterflies, but the mission counts none before the second one.
        Assert.Equal((2, 0), (nested, counted));
        Seconds(1);
        Assert.Equal((2, true, true), (counted, mission.IsButterflyMissionCleared, mission.checkIcon.ActiveSelf));

        mission.Init(new() { butterflyCount = 6 }, 0);
        // Restored counts are kept between 0 and the goal: -2 becomes 0, and 9 becomes 6, which
        // also clears the mission.
        mission.ApplyRestored(-2);
        Assert.Equal(("0/6", false), (mission.missionText.Text, mission.checkIcon.ActiveSelf));
        mission.ApplyRestored(9);
        Assert.Equal((6, true), (mission.CollectedCount, mission.checkIcon.ActiveSelf));

        // Without a butterfly goal the text shows the second argument, and a restored count is
        // ignored.
        mission.Init(new(), 41);
        mission.ApplyRestored(5);
        Assert.Equal(("41", 0, false), (mission.missionText.Text, mission.CollectedCount, mission.IsButterflyMissionCleared));
    }

    [Fact]
    public void Effects_go_back_to_their_pools_once_and_crashes_share_one()
    {
        Templates.Register("GaugeTests.Effect", static () =>
        {
            var made = new GameObject("effect");
            made.Add<EffectHandler>();
            return made;
        });
        // The effect lives for about a second. Its first use is ended at 0.5 and the same object
        // starts anew. At 0.7 of the second use, 1.2 after the first began, it must still show; at
        // 1.1 it must be gone.
        var effect = EffectHandler.CreateEffect("GaugeTests.Effect", Stage.transform)!;
        Seconds(0.5f);
        effect.DestroyEffect();
        Assert.Same(effect, EffectHandler.CreateEffect("GaugeTests.Effect", Stage.transform));
        Seconds(0.7f);
        Assert.True(effect.gameObject.ActiveSelf); // the first use's timer doesn't end the second
        Seconds(0.4f);
        Assert.False(effect.gameObject.ActiveSelf);
        Assert.Equal(ZelqResultType.Success, effect.DestroyEffect().ResultType);

        var crash = CrashEffectManager.Instance.Play("WoodCrash", Stage.effectContainer, new(1, 2, 0))!;
        Assert.Same(crash, CrashEffectManager.Instance.Play("WoodCrash", Stage.transform, new(3, 2, 0)));
        // One shared crash serves both places, so the particles of the two calls add up in the
        // same emitters.
        Assert.Equal(2 * crash.allEmitters.Sum(emitter => emitter.EmitCount), crash.allEmitters.Sum(emitter => emitter.Particle.Count));
        Assert.Null(CrashEffectManager.Instance.Play("no such effect", Stage.transform, default));
        ExpectFailure("[CrashEffectManager] Prefab not found at Resources/no such effect");
    }
}
