using static Orbolo.AncientPulse.Define;

namespace Orbolo.AncientPulse;

// How the simulated partners behave. Only their seeds are saved, so saved games depend on every number here.
public static partial class AncientPulseConfig
{
    public const int DummyFollowUnit = 5, DummyFollowMinStep = 15;

    /// <summary>Seconds between two looks at the partners while the popup is open.</summary>
    public const float DummyTickInterval = 60;

    public const int SaltFollowRatio = 101, SaltSyncInterval = 102, SaltFollowStep = 103, SaltPassiveCap = 104;
    public const int SaltProfile = 105, SaltSpeedOrder = 106, SaltPassiveReach = 107;
    public const float PremiumProfileRate = .2f, GoldenNameRate = 0, NameDecoRate = 0;
    public const int InviteCandidateCount = 8;

    /// <summary>By <see cref="DummySpeedType"/>.</summary>
    public static readonly DummySpeedRange[] SpeedRanges =
    [
        //  follows       minutes    step      passive cap  reached at
        new(1.05f, 1.15f, 5, 15,     .4f, .6f, .18f, .24f,  .45f, .55f),
        new(.9f, .97f,    60, 120,   .5f, .7f, .1f, .14f,   .7f, .9f),
        new(.7f, .8f,     180, 1440, .9f, 1,   .08f, .1f,   .9f, 1),
        new(1, 1.1f,      90, 240,   .8f, 1,   .31f, .35f,  .2f, .3f),
    ];

    public readonly record struct DummySpeedRange(
        float FollowRatioMin, float FollowRatioMax, float SyncIntervalMinMinutes, float SyncIntervalMaxMinutes,
        float FollowStepRatioMin, float FollowStepRatioMax, float PassiveCapRatioMin, float PassiveCapRatioMax,
        float PassiveReachRatioMin, float PassiveReachRatioMax);

    [NonTryCatchable]
    public static DummySpeedRange GetSpeedRange(DummySpeedType type) => SpeedRanges[Math.Clamp((int)type, 0, SpeedRanges.Length - 1)];

    /// <summary>Which slot gets which kind of partner in a season.</summary>
    public static DummySpeedType[] GetSpeedOrder(long seasonSeed)
    {
        var order = Enum.GetValues<DummySpeedType>();
        for (var i = order.Length - 1; i > 0; i--)
        {
            var j = (uint)Hash(seasonSeed, i) % (uint)(i + 1);
            (order[i], order[j]) = (order[j], order[i]);
        }
        return order;
    }

    public static DummySpeedType GetSpeedType(int slotIndex, long seasonSeed) =>
        GetSpeedOrder(seasonSeed)[Math.Clamp(slotIndex, 0, SlotCount - 1)];

    public static int Hash(long seed, int step)
    {
        var h = ((uint)seed ^ (uint)(seed >> 32)) * 0x9E3779B1 + (uint)step * 0x85EBCA77 + SaltSpeedOrder;
        h ^= h >> 15;
        h *= 0x85EBCA77;
        return (int)(h ^ h >> 13);
    }
}
