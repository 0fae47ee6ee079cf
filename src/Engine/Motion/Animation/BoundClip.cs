/*
 * Finds the part and channel of each track once, at construction, and from then on reads and
 * writes through them. The lines found share their index with two arrays: atRest holds the values
 * for Rest, before those from which a blend starts. RememberBefore must therefore run ahead of the
 * first Pose with a share below 1.
 */
namespace Orbolo.Engine;

/// <summary>A clip together with the parts that it moves below one animator.</summary>
sealed class BoundClip
{
    readonly List<(ClipTrack Track, Channel Channel, object Subject)> lines = [];
    readonly Vector4[] atRest, before;

    internal BoundClip(Clip clip, Animator animator)
    {
        foreach (var track in clip.Tracks)
        {
            var root = animator.transform;
            var part = track.Part.Length == 0 ? root : root.FindChild(track.Part) ?? root.FindDeep(track.Part);
            var (channel, subject) = part is null ? default : track.Target.On(part);
            // A track without a subject is logged and left out, so the others still play.
            if (subject is null)
                EngineLog.Error($"{animator}: the clip \"{clip.Name}\" finds nothing to move on the part \"{track.Part}\".");
            else
                lines.Add((track, channel, subject));
        }
        atRest = new Vector4[lines.Count];
        before = new Vector4[lines.Count];
    }

    internal void RememberRest()
    {
        for (var i = 0; i < lines.Count; i++)
            Read(i, atRest);
    }

    /// <summary>Stepped values, such as pictures, aren't mixed.</summary>
    internal void RememberBefore()
    {
        // Reading a picture would also replace the one that its channel keeps for Rest.
        for (var i = 0; i < lines.Count; i++)
            if (!lines[i].Track.IsStepped)
                Read(i, before);
    }

    internal void Rest()
    {
        for (var i = 0; i < lines.Count; i++)
            Write(i, atRest[i]);
    }

    /// <summary>Shows the clip at a time, mixed with what was there before as long as <paramref name="share"/> is below 1.</summary>
    internal void Pose(float time, float share)
    {
        for (var i = 0; i < lines.Count; i++)
        {
            var track = lines[i].Track;
            var value = track.At(time);
            Write(i, share >= 1 || track.IsStepped ? value : Vector4.Lerp(before[i], value, share));
        }
    }

    void Read(int line, Vector4[] into)
    {
        var (_, channel, subject) = lines[line];
        // For a subject no longer alive the value read last stays; Write passes over it too.
        if (channel.IsAlive(subject))
            into[line] = channel.Read(subject);
    }

    void Write(int line, Vector4 value)
    {
        var (track, channel, subject) = lines[line];
        if (channel.IsAlive(subject))
            channel.Write(subject, value, track.Axes);
    }
}
