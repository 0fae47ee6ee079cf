/*
 * Plays the beam that flies from a hit segment to the guardian's gem. PlayEnergyShotAsync picks
 * the slot's beam or the bonus one, aims and stretches it, starts PlayBeamUntilEndAsync without
 * waiting for it, and returns after the flight time. The second method lights the gem and starts
 * the rune's throb on arrival, then puts everything back. Beams can overlap: beamPlaybackId tells
 * the newest from the older ones, and activeBeamTrail is the one to reset before the next starts.
 * Each beam's first pose is cached, so it must be read before the beam is ever aimed.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;
using static AncientPulseMotion;

// The beam from the hit segment to the gem. Its body, "bim", is stretched to reach; its times are those of its particles.
public sealed partial class AncientPulsePopup
{
    const string BeamBodyName = "bim", EnergyAbsorbPulseId = "AncientPulseEnergyAbsorbPulse";
    const float EnergyAbsorbHz = 2.2f, EnergyAbsorbScale = .14f;
    const float Tiny = .001f;

    /// <summary>One for each slot.</summary>
    [Bound] internal Transform[] beamTrails = null!;
    [Bound] internal Transform megaBonusBeamTrail = null!;

    /// <summary>What shines where the beam starts, and where it arrives.</summary>
    [Bound] internal GameObject energyShot = null!, energyShotBodyEffect = null!;

    [NotCopied] readonly Dictionary<Transform, BeamTrail> beamTrailCache = [];
    BeamTrail? activeBeamTrail;

    /// <summary>Counts beams; only the newest arrives and tidies up.</summary>
    int beamPlaybackId;

    /// <summary>A beam with the pose that its template gave it.</summary>
    sealed class BeamTrail(Transform root, Transform bim)
    {
        public readonly Transform Root = root, Bim = bim;
        /// <summary>
        /// Read once, when the object is made. Made after the beam had been aimed, it would keep
        /// the stretched pose as the authored one.
        /// </summary>
        public readonly Vector3 RootScale = root.LocalScale, RootPos = root.LocalPosition, BimScale = bim.LocalScale,
            BimPos = bim.LocalPosition;
        public readonly float RootRot = root.LocalAngle, BimRot = bim.LocalAngle;

        public void ResetPose()
        {
            if (Root == null || Bim == null)
                return;
            Root.Off();
            Pose(Bim, BimScale, BimPos, BimRot);
            Pose(Root, RootScale, RootPos, RootRot);
        }

        static void Pose(Transform part, Vector3 scale, Vector3 position, float angle)
        {
            // A tween still running would overwrite the pose that is set next.
            Tweens.Kill(part);
            part.LocalScale = scale;
            part.LocalPosition = position;
            part.LocalAngle = angle;
        }
    }

    Transform? GuardianGemAnchor => CurrentGuardian.Live()?.GemAnchor;

    static Transform? FindNamedChild(Transform root, string childName) =>
        root.gameObject.Name == childName ? root : root.FindDeep(childName);

    /// <summary>Turns the beam so that its body's upper side points this way.</summary>
    static void AimBeam(Transform beam, Transform bim, float bimRot, Vector3 forward)
    {
        // The body may hang from a part between it and the beam, whose own angle then has to be
        // taken off as well.
        var between = bim.Parent == beam ? 0 : bim.Parent!.LocalAngle;
        // The upper side of an unturned body points at 90 degrees. A direction straight up
        // therefore gives 0, and one to the right gives -90; a body authored at 30 degrees gets
        // -30 for straight up.
        beam.Angle = float.RadiansToDegrees(MathF.Atan2(forward.Y, forward.X)) - 90 - between - bimRot;
    }

    static float BeamBodyLength(Transform body)
    {
        var length = body.Get<Particles>().Live() is { } system
            ? system.StartSize.Max * (system.LengthScale > 0 ? system.LengthScale : 1)
            : 1;
        return length > Tiny ? length : 1;
    }

    static float SpritePivotY(Particles? ui) => ui.Live()?.Pictures is [var first, ..] ? first.Pivot.Y : .5f;

    /// <summary>
    /// Only the part above the pivot reaches forward: a body 4 long with its pivot at .25 has its
    /// tip at 3.
    /// </summary>
    static float BeamTipLocal(Transform bim, float bodyLength) => Math.Max(Tiny, bodyLength * (1 - SpritePivotY(bim.Get<Particles>())));

    /// <param name="unit">The world length of one of the body's units.</param>
    static void PlaceBimScale(Transform bim, Vector3 authoredScale, Vector3 authoredPos, float bodyLength, float unit, float reach)
    {
        bim.LocalPosition = authoredPos;
        // With the tip at 3 and a unit of 2, a scale of 1 reaches 6, so a distance of 9 needs 1.5.
        // Only Y changes, which keeps the beam's width.
        bim.LocalScale = authoredScale with { Y = reach / Math.Max(BeamTipLocal(bim, bodyLength) * unit, Tiny) };
    }

    static float BeamParticleLifetime(Transform beam) =>
        SecondsOf(beam.AllInChildren<Particles>(includeInactive: true), countsDelay: false);

    /// <summary>When the body has all but its full length.</summary>
    static float BeamArriveSeconds(Particles? system)
    {
        const int samples = 40;
        if (system.Live()?.SizeOverLife is not { } size)
            return 0;
        // Takes the first of 40 samples at which the size is at least .95. With a life of .8
        // seconds and normal speed, sample 10 means .2 seconds. If no sample gets there the result
        // is 0, and the beam counts as arrived at once.
        var sample = Enumerable.Range(1, samples).FirstOrDefault(i => size.At((float)i / samples) >= .95f);
        return system!.StartLife.Max * sample / samples / SpeedOf(system);
    }

    static Tint BeamTint(BeamTrail trail) =>
        trail.Root.Get<Particles>().Live()?.StartColor is { } colours ? colours.Gradient?.At(.5f) ?? colours.Max : Tint.White;

    static void StopEnergyAbsorbPulse() => Tweens.Kill(EnergyAbsorbPulseId);

    /// <summary>Ends after the flight; the beam shines on.</summary>
    async Task PlayEnergyShotAsync(Transform from, bool isBonusShot)
    {
        if (GuardianGemAnchor.Live() is not { } gem || ResolveBeamTrail(isBonusShot) is not { } trail)
            return;
        var way = (gem.Position - from.Position) with { Z = 0 };
        // Start and gem in the same place give no direction, and the division by reach below needs
        // a length above zero.
        if (way.Length() is not (>= Tiny and var reach))
            return;

        energyShot.transform.Position = from.Position;
        ReplayEffect(energyShot);
        // An older playback no longer tidies up once the id has moved on, so its beam is reset
        // here. This also restores the pose when the same beam is used twice in a row.
        activeBeamTrail?.ResetPose();
        activeBeamTrail = trail;
        trail.Root.Position = from.Position;
        AimBeam(trail.Root, trail.Bim, trail.BimRot, way / reach);
        // The unit is the parent's world scale and not the body's own, because the body's scale is
        // what is being worked out.
        PlaceBimScale(trail.Bim, trail.BimScale, trail.BimPos, BeamBodyLength(trail.Bim), Math.Abs(trail.Bim.Parent!.WorldScale.Y), reach);
        trail.Root.gameObject.SetActive(true);

        PlayBeamUntilEndAsync(++beamPlaybackId, trail, gem.Position).Forget();
        await Pause(ShotEnergyFlyDuration, Alive);
    }

    async Task PlayBeamUntilEndAsync(int playbackId, BeamTrail trail, Vector3 gemPosition)
    {
        try
        {
            var life = BeamParticleLifetime(trail.Root);
            // Capped by the life, so that the time left after arrival can't be negative.
            var arrival = Math.Min(BeamArriveSeconds(trail.Bim.Get<Particles>()), life);
            await Pause(arrival, Alive);
            if (playbackId != beamPlaybackId)
                return;
            ShowEnergyShotBody(gemPosition, trail);
            StartEnergyAbsorbPulse(life - arrival);
            await Pause(life - arrival, Alive);
        }
        finally
        {
            // Runs also when a wait is broken off, for example because the popup is going away;
            // hence the checks for live objects. An older playback must leave the shared effects
            // alone, since a newer beam is using them.
            if (playbackId == beamPlaybackId)
            {
                StopEnergyAbsorbPulse();
                trail.ResetPose();
                energyShot.Live()?.SetActive(false);
                energyShotBodyEffect.Live()?.SetActive(false);
            }
        }
    }

    BeamTrail? ResolveBeamTrail(bool isBonusShot)
    {
        // Without a beam the error is logged and null returned, and PlayEnergyShotAsync then ends
        // at once without its wait.
        if ((isBonusShot ? megaBonusBeamTrail : beamTrails.ElementAtOrDefault(currentSlotIndex)).Live() is { } root)
            return GetBeamTrail(root);
        DebugWrapper.LogError($"AncientPulsePopup.ResolveBeamTrail::빔이 배선되지 않았습니다 (bonus={isBonusShot}, slot={currentSlotIndex}).");
        return null;
    }

    BeamTrail? GetBeamTrail(Transform root)
    {
        if (beamTrailCache.TryGetValue(root, out var trail))
            return trail;
        if (FindNamedChild(root, BeamBodyName).Live() is { } bim)
            return beamTrailCache[root] = new(root, bim);
        DebugWrapper.LogError($"AncientPulsePopup.GetBeamTrail::{root.gameObject.Name} 에 bim 이 없습니다.");
        return null;
    }

    void HideBeamTrails()
    {
        activeBeamTrail = null;
        foreach (var root in beamTrails.Append(megaBonusBeamTrail))
            HideBeamTrail(root);
    }

    /// <summary>
    /// The root is switched off before the lookup, so it is hidden even if it has no body. The
    /// first call also caches the untouched pose.
    /// </summary>
    void HideBeamTrail(Transform root) => GetBeamTrail(root.Off())?.ResetPose();

    void ShowEnergyShotBody(Vector3 gemPosition, BeamTrail trail)
    {
        energyShotBodyEffect.transform.Position = gemPosition;
        // Coloured before the replay, because a start colour applies to particles as they are
        // born.
        ApplyBodyColor(trail);
        ReplayEffect(energyShotBodyEffect);
    }

    void ApplyBodyColor(BeamTrail trail)
    {
        foreach (var system in energyShotBodyEffect.AllInChildren<Particles>(includeInactive: true))
            system.StartColor = BeamTint(trail);
    }

    /// <summary>The rune throbs while it drinks, and eases back from its last peak.</summary>
    void StartEnergyAbsorbPulse(float seconds)
    {
        const float period = 1 / EnergyAbsorbHz, firstPeak = period / 4;
        if (CurrentGuardian.Live()?.RuneVisualRoot.Live() is not { } rune || seconds < .05f)
            return;
        // Must come before the scale is read. Stopping the old throb puts the rune back to its
        // home scale; otherwise a swollen size would be taken for home and the rune would grow
        // from beam to beam.
        StopEnergyAbsorbPulse();
        var home = rune.LocalScale;
        // Finds the last peak of the wave before the end. At 2.2 throbs a second, peaks come at
        // .114, .568 and 1.023 seconds, so a pulse of 1 second turns at .568 and settles over the
        // remaining .432.
        var lastPeak = seconds <= firstPeak ? .42f * seconds : firstPeak + (MathF.Ceiling((seconds - firstPeak) / period) - 1) * period;
        var settle = Math.Max(seconds - lastPeak, .01f);
        // The tweened value is the elapsed time itself, so it has to run linearly.
        Tween.Value(0, seconds, seconds, time => rune.LocalScale = home * (1 + EnergyAbsorbScale * Swell(time)))
            .Ease(Ease.Linear).Id(EnergyAbsorbPulseId).LinkTo(rune)
            .OnKill(() => rune.Live()?.LocalScale = home);

        float Swell(float time)
        {
            if (time <= lastPeak)
                return .5f + .5f * MathF.Sin(MathF.Tau * EnergyAbsorbHz * time);
            // The wave stands at 1 on its peak and this curve starts at 1, so the two join without
            // a jump; it ends at 0, which is the home scale.
            var x = Math.Min((time - lastPeak) / settle, 1);
            return 1 - x * x * (3 - 2 * x);
        }
    }
}
