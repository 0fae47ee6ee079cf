using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Orbolo.Engine;

/// <summary>
/// The way from the mixer to the player's ear. Without a sound device, and in tests, sounds still start, go on with the
/// frames and end, so that the game runs the same; nothing is decoded then, except for a recording.
/// </summary>
public static unsafe class SoundOutput
{
    static bool isOpen;
    static SDL_AudioStream* device;
    static float[] buffer = new float[8192];
    static List<float>? recording;

    internal static SoundMixer Mixer { get; } = new() { IsHeard = false };

    /// <summary>The volume of everything, 1 at the start.</summary>
    public static float Volume { get => Mixer.Volume; set => Mixer.Volume = Math.Clamp(value, 0, 1); }

    /// <summary>Holds all sounds where they are, for example while another program's video plays.</summary>
    public static bool IsPaused { get => Mixer.IsPaused; set => Mixer.IsPaused = value; }

    /// <summary>Opens the system's usual device and follows the player's choice of another. False when there is none.</summary>
    internal static bool Open()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "512"u8);
        isOpen = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (!isOpen)
            return false;
        var form = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = SoundMixer.Rate };
        device = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Fill, 0);
        if (device != null && SDL_ResumeAudioStreamDevice(device))
            return Mixer.IsHeard = true;
        Close();
        return false;
    }

    internal static void Close()
    {
        if (!isOpen)
            return;
        isOpen = Mixer.IsHeard = false;
        if (device != null)
            SDL_DestroyAudioStream(device);
        device = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>The device rests while the window is out of sight, whatever the game itself has paused.</summary>
    internal static void Hold(bool isHeld)
    {
        if (device == null)
            return;
        if (isHeld)
            SDL_PauseAudioStreamDevice(device);
        else
            SDL_ResumeAudioStreamDevice(device);
    }

    /// <summary>Called by the device's own thread when it needs more.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint _, SDL_AudioStream* stream, int bytes, int total)
    {
        for (var rest = bytes / sizeof(float); rest > 0; rest -= buffer.Length)
        {
            var part = buffer.AsSpan(0, Math.Min(rest, buffer.Length));
            Mixer.Render(part);
            fixed (float* samples = part)
                SDL_PutAudioStreamData(stream, (nint)samples, part.Length * sizeof(float));
        }
    }

    /// <summary>Part of each frame: without a device the frames are the clock.</summary>
    internal static void Step(float seconds)
    {
        if (device != null)
            return;
        var frames = (int)MathF.Round(seconds * SoundMixer.Rate);
        if (recording is null)
        {
            Mixer.Skip(frames);
            return;
        }
        Mixer.Decode();
        var heard = new float[2 * frames];
        Mixer.Render(heard);
        recording.AddRange(heard);
    }

    /// <summary>Gets a sound ready to be heard, if it can be.</summary>
    internal static void Prepare(SoundClip clip)
    {
        if (recording is not null)
            clip.Decode().Wait();
        else if (device != null)
            clip.Decode();
    }

    /// <summary>For tests: keeps what is heard from now on, 48,000 times a second a sample for the left and one for the right.</summary>
    public static IReadOnlyList<float> Record()
    {
        Mixer.Decode();
        return recording = [];
    }

    /// <summary>Silence and full volume, as at the start of the program.</summary>
    internal static void Reset()
    {
        Mixer.StopAll();
        Assets.AddFiles("", ".ogg", SoundClip.Read);
        Volume = 1;
        IsPaused = false;
        recording = null;
    }
}
