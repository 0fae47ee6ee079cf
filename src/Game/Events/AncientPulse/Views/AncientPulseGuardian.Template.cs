/*
 * Builds a guardian out of pictures, particles and animation clips. Build makes the tree and fills
 * the bound fields, and AddMotion adds the animator, whose state names must match the hashes that
 * the guardian plays. Idling and arriving move the inner "Pose" while changes of shape move
 * "Change" around it, so both can run at once without overwriting each other.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

public sealed partial class AncientPulseGuardian
{
    /// <summary>The rune's middle above the feet.</summary>
    const float RuneHeight = 62;

    /// <summary>
    /// Stage 0 gives "stage01" and stage 3 "stage04". The animator's states and StageStateHashes
    /// both get their names here.
    /// </summary>
    internal static string StageState(int stage) => $"stage{stage + 1:00}";

    /// <summary>It stands on its origin, about 270 high.</summary>
    internal static AncientPulseGuardian Build(Component parent, int slotIndex)
    {
        // There are four lights, so slotIndex must be from 0 to 3.
        var light = AncientPulseLook.RuneLights[slotIndex];
        var guardian = parent.Rect("Guardian", 0, 0).Add<AncientPulseGuardian>();
        // Stays off until SetStage shows the last look. It lies outside the scale root, so the
        // summoning doesn't scale it.
        var glory = guardian.Rect("Glory", 0, 0).At(0, 160).Off();
        glory.Rays(480, AncientPulseLook.Sunlight with { A = .8f });
        glory.Twinkles(280, 260);
        guardian.bodyParticleEffect = glory.gameObject;

        guardian.scaleRoot = guardian.Rect("Scale", 0, 0);
        var body = AddMotion(guardian, guardian.scaleRoot, dropHeight: 260, out guardian.animator);
        // One look for each number of claimed steps, from none to StepCount. All start switched
        // off but the first.
        guardian.stageRoots =
            [.. Enumerable.Range(0, StepCount + 1).Select(stage => body.Picture($"pulse_guardian_{slotIndex}_{stage}").Off().gameObject)];
        guardian.stageRoots[0].SetActive(true);

        // Inside the body, so the rune follows the statue's breathing, landing and hops.
        guardian.runeAnchor = body.Rect("Rune place", 0, 0).At(0, RuneHeight);
        var rune = guardian.runeElevateRoot = guardian.runeAnchor.Rect("Rune", 0, 0);
        rune.Icon($"pulse_socket_{slotIndex}", 75);
        guardian.gemFill = rune.Icon($"pulse_gem_{slotIndex}", 75);
        guardian.gemFill.With<UIPotionFillController>(static liquid =>
        {
            liquid.fillAmount = 0;
            liquid.waveStrength = .08f;
            liquid.surfaceWave = .025f;
        });
        // Off until ApplyRuneSparkle finds something in the gem.
        guardian.runeSparkleEffect = rune.Twinkles(40, 40, perSecond: 3).Size(10, 20).Off();
        guardian.stageUpEffect = guardian.Burst("Stage up", 240, light).At(0, 140).gameObject;
        return guardian;
    }

    /// <summary>Gives a figure the guardians' motions. Its changes of shape play above its idling, in a layer of their own.</summary>
    /// <returns>Where its pictures go.</returns>
    internal static RectTransform AddMotion(Component owner, Component parent, float dropHeight, out Animator animator)
    {
        const int changes = StageLayer + 1;
        var body = parent.Rect("Change", 0, 0).Rect("Pose", 0, 0);
        // The stage states cover looks 0 to 3, so StepCount must not go beyond 3. The arrival
        // falls from dropHeight and lands at AppearLandTime, then squashes and settles by .6
        // seconds. The completion also hops to a seventh of dropHeight, about 37 for 260.
        animator = owner.Add<Animator>()
            .State(StageState(0), Breathing(0, 4))
            .State(StageState(1), Breathing(.008f, 4))
            .State(StageState(2), Breathing(.016f, 3.2f))
            .State(StageState(3), Breathing(.028f, 2.4f).Angle((0, 0), (.6f, 1.2f), (1.8f, -1.2f), (2.4f, 0)))
            .State(AppearState, new Clip(.6f).Part("Pose")
                .MoveY((0, dropHeight), (AppearLandTime, 0, Ease.InQuad))
                .Scale((0, Squashed(-.15f)), (AppearLandTime, Squashed(-.1f)), (.3f, Squashed(.16f)), (.44f, Squashed(-.05f)), (.6f, 1)))
            .State("rest", layer: changes)
            .TriggerState("transform", Springing(), layer: changes)
            .TriggerState(
                "complete", Springing(1).MoveY((0, 0), (.24f, dropHeight / 7, Ease.OutQuad), (.48f, 0, Ease.InQuad)), layer: changes);
        return body;

        static Clip Breathing(float depth, float seconds) =>
            Clip.Loop(seconds).Part("Pose").Scale((0, 1), (seconds / 2, Squashed(-depth)), (seconds, 1));

        // Widens by as much as it flattens: .16 gives 1.16 wide and .84 high. Breathing passes a
        // negative value, so a depth of .028 stretches the statue to 1.028 high.
        static Vector3 Squashed(float by) => new(1 + by, 1 - by, 1);
    }

    static Clip Springing(float atLeast = 0)
    {
        // Keys are counted from the clip's start, so the durations add up: .1, .1 and .2 would
        // give keys at .1, .2 and .4. The clip lasts at least atLeast seconds.
        var risen = StageUpRestoreDuration;
        var rebounded = risen + StageUpReboundDuration;
        var settled = rebounded + StageUpSettleDuration;
        return new Clip(Math.Max(settled, atLeast)).Part("Change").Scale(
            (0, 1), (risen, StageUpOvershootScale, StageUpRestoreEase), (rebounded, StageUpReboundScale), (settled, 1, StageUpSettleEase));
    }
}
