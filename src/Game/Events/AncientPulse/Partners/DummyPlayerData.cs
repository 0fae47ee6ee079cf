using Newtonsoft.Json;
using static Orbolo.AncientPulse.AncientPulseConfig;

namespace Orbolo.AncientPulse;

/// <summary>A simulated partner: a seed and the time of the match. All else is drawn from them, alike on every device.</summary>
[JsonObject(MemberSerialization.OptIn), NonTryCatchable]
public sealed class DummyPlayerData
{
    /// <summary>0 is nobody.</summary>
    [JsonProperty("sd")] public int Seed;
    [JsonProperty("ct")] public long CreatedTimeUtcTicks;

    public Define.DummySpeedType SpeedType { get; set; }

    public bool IsMatched => Seed != 0;

    public DateTime CreatedTimeUtc { get => AncientPulseSeason.UtcOf(CreatedTimeUtcTicks); set => CreatedTimeUtcTicks = value.Ticks; }

    DummySpeedRange Speed => GetSpeedRange(SpeedType);

    public static DummyPlayerData Create(int seed, DateTime createdUtc) => new() { Seed = NotZero(seed), CreatedTimeUtc = createdUtc };

    /// <summary>From 0 to 1. The shifts are signed.</summary>
    public static double Rand(int seed, int slotIndex, long sequence, int salt)
    {
        var x = SeedHash.Combine(seed, slotIndex, sequence, salt);
        x ^= x >> 16;
        x *= 0x7FEB352D;
        x ^= x >> 15;
        x *= unchecked((int)0x846CA68B);
        x ^= x >> 16;
        return (x & int.MaxValue) / (double)int.MaxValue;
    }

    public float Lerp(int slotIndex, long sequence, int salt, float min, float max) =>
        min + (max - min) * (float)Rand(Seed, slotIndex, sequence, salt);

    /// <summary>The partner's answer to one point of the player.</summary>
    public float GetFollowRatio(int slotIndex, int syncCount) =>
        Lerp(slotIndex, syncCount, SaltFollowRatio, Speed.FollowRatioMin, Speed.FollowRatioMax);

    public float GetFollowSyncIntervalMinutes(int slotIndex, int syncCount) =>
        Lerp(slotIndex, syncCount, SaltSyncInterval, Speed.SyncIntervalMinMinutes, Speed.SyncIntervalMaxMinutes);

    /// <summary>The part of his answer that he gives at once.</summary>
    public float GetFollowStepRatio(int slotIndex, int syncCount) =>
        Lerp(slotIndex, syncCount, SaltFollowStep, Speed.FollowStepRatioMin, Speed.FollowStepRatioMax);

    /// <summary>The part of the goal that he fills without the player.</summary>
    public float GetPassiveCapRatio(int slotIndex) =>
        Lerp(slotIndex, 0, SaltPassiveCap, Speed.PassiveCapRatioMin, Speed.PassiveCapRatioMax);

    /// <summary>The part of the time left that he takes for it.</summary>
    public float GetPassiveReachRatio(int slotIndex) =>
        Lerp(slotIndex, 0, SaltPassiveReach, Speed.PassiveReachRatioMin, Speed.PassiveReachRatioMax);

    public int GetProfileIndex(int slotIndex, long sequence, int resolution) => ProfileIndex(Seed, slotIndex, sequence, resolution);

    internal static int ProfileIndex(int seed, int slotIndex, long sequence, int resolution) =>
        resolution < 1 ? 0 : Math.Min((int)(Rand(seed, slotIndex, sequence, SaltProfile) * resolution), resolution - 1);

    internal static int NotZero(int seed) => seed == 0 ? 1 : seed;
}

/// <summary>How far a partner has followed the player's shots. He gives his answer in steps, one at each "sync".</summary>
[JsonObject(MemberSerialization.OptIn), NonTryCatchable]
public record struct DummyProgress
{
    /// <summary>What he has given.</summary>
    [JsonProperty("fe")] public int DummyFollowEP;
    [JsonProperty("ls")] public long LastFollowSyncUtcTicks;
    [JsonProperty("fc")] public int FollowSyncCount;

    /// <summary>His points as the player last saw them.</summary>
    [JsonProperty("se")] public int LastSeenDummyEP;

    /// <summary>What he owed after the last shot; his steps are parts of it.</summary>
    [JsonProperty("fb")] public int FollowBaseEP;
    [JsonProperty("fp")] public int FollowPendingEP;

    /// <summary>What was too little for a step, or lost by rounding.</summary>
    [JsonProperty("fa")] public int FollowCarryEP;

    public DateTime LastFollowSyncTimeUtc
    {
        readonly get => AncientPulseSeason.UtcOf(LastFollowSyncUtcTicks);
        set => LastFollowSyncUtcTicks = value.Ticks;
    }

    public static DummyProgress Create(DateTime nowUtc) => new() { LastFollowSyncTimeUtc = nowUtc };

    public readonly float NextFollowSyncDelayMinutes(DummyPlayerData? dummy, int slotIndex) =>
        dummy is { IsMatched: true } ? dummy.GetFollowSyncIntervalMinutes(slotIndex, FollowSyncCount) : 0;
}

/// <summary>How a partner looks.</summary>
public readonly record struct DummyProfile(string? Nickname, int AvatarId, int FrameId, bool IsGoldenName, int NameDeco);
