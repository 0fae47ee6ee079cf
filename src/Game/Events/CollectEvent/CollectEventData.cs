/*
 * Holds the ladder in two shapes: CollectEventScriptable is read from JSON, and CollectEventData
 * is the runtime ladder that the manager's CollectDataLoad builds from it. A runtime step keeps
 * its raw reward and resolves it anew at each read, because whether a pack, an energy ball or a
 * mini-game's currency can be used may change while the season runs. ToRewardInfos gives the
 * resolved rewards in the form in which they are paid.
 */
namespace Orbolo.CollectEvent;

/// <summary>The ladder of the running season.</summary>
public class CollectEventData
{
    /// <summary>
    /// Holds twenty nulls until CollectDataLoad puts the table's steps in its place, so code that
    /// may run earlier has to allow for a null step. MAX_STEP follows the length of the table from
    /// then on.
    /// </summary>
    public Step[] stepInfos = new Step[20];

    public int MAX_STEP => stepInfos.Length;

    /// <param name="AccumulatedGoal">The points at which it is reached: its own need and those of all before it.</param>
    /// <param name="fallbackReward">Paid for a mini-game's currency that can't be used and has no fallback of its own.</param>
    public sealed record Step(
        int tier, int needQuantity, Reward? rawReward, Reward?[] extraRewards, int AccumulatedGoal, Reward? fallbackReward = null)
    {
        public Step(int tier, int need, Reward? reward, int accumulatedGoal, Reward? fallbackReward = null)
            : this(tier, need, reward, [], accumulatedGoal, fallbackReward)
        {
        }

        /// <summary>What the player would get now.</summary>
        public Reward? reward => ResolveNow(rawReward, fallbackReward);

        /// <summary>
        /// The checks come in as functions, so the choice rests on the arguments alone. An unusable
        /// reward gives way to its own fallback; a mini-game's currency may also take
        /// legacyMinigameFallback. With neither, the raw reward comes back although it can't be
        /// used. Without energyBallUsable an energy ball counts as usable.
        /// </summary>
        public static Reward? Resolve(
            Reward? raw, Func<bool> packUsable, Func<string, string?> minigameResolve, Func<bool>? energyBallUsable = null,
            Reward? legacyMinigameFallback = null)
        {
            if (raw is null)
                return null;
            if (raw.IsPack)
                return packUsable() ? raw : raw.Fallback ?? raw;
            if (raw.IsConditionalEnergyBall)
                return energyBallUsable is null || energyBallUsable() ? raw : raw.Fallback ?? raw;
            if (!MinigameCurrency.IsMinigameName(raw.name))
                return raw;
            // A reward of 3 whose name resolves to "pickaxe" becomes 3 pickaxes and keeps its
            // fallback.
            if (minigameResolve(raw.name) is { } currency)
                return currency == raw.name ? raw : raw with { name = currency };
            return raw.Fallback ?? (legacyMinigameFallback is { IsSet: true } ? legacyMinigameFallback : raw);
        }

        /// <summary>
        /// The main reward comes first and the extras follow in their order; OfType drops the
        /// nulls. Extras don't get the step's fallback, which belongs to the main reward.
        /// </summary>
        public RewardInfo[] ToRewardInfos() =>
            [.. extraRewards.Select(extra => ResolveNow(extra, null)).Prepend(reward).OfType<Reward>().Select(paid => paid.ToRewardInfo())];

        static Reward? ResolveNow(Reward? raw, Reward? fallback) =>
            Resolve(
                raw, CollectionRewardGate.CanReceiveExternalPack, MinigameCurrency.Resolve, CollectionRewardGate.CanReceiveEnergyBall,
                fallback);
    }

    /// <param name="count">Minutes for a timed booster.</param>
    public sealed record Reward(string name, int count, string? fallbackName = null, int fallbackCount = 0)
    {
        public bool IsPack => CollectionPackItem.IsPack(name);

        public bool HasFallback => !string.IsNullOrEmpty(fallbackName) && fallbackCount > 0;

        public Reward? Fallback => HasFallback ? new(fallbackName!, fallbackCount) : null;

        /// <summary>
        /// An energy ball without a fallback name isn't conditional and is paid as it is. Here the
        /// name alone decides, while HasFallback also asks for a count above 0.
        /// </summary>
        public bool IsConditionalEnergyBall => name == "energyball" && !string.IsNullOrEmpty(fallbackName);

        internal bool IsSet => !string.IsNullOrEmpty(name) && count >= 1;

        internal bool IsTicket => name == "doubleTicket";

        public RewardInfo ToRewardInfo()
        {
            var info = new RewardInfo(name == "bomb" ? "fire" : name, count);
            // && binds before ||: a pack or a mini-game's currency needs a full fallback, a
            // conditional energy ball only its name. Other items lose theirs here.
            var keepsFallback = (IsPack || MinigameCurrency.IsMinigameName(name)) && HasFallback || IsConditionalEnergyBall;
            return keepsFallback ? info.WithFallback(fallbackName, fallbackCount) : info;
        }
    }
}

/// <summary>A ladder as it is written in content/data/CollectEvent.</summary>
public class CollectEventScriptable
{
    public const string themeSettingsAssetName = "CollectEventSettings", themeSettingsSparkAssetName = "CollectEventSettings_spark";

    public Step[] stepInfos = [];

    public class Step
    {
        public int tier, needQuantity;
        public Reward? reward, fallbackReward;
        public Reward[]? extraRewards;
    }

    public class Reward
    {
        public string name = "";
        public string? fallbackName;
        public int count, fallbackCount;
    }

    /// <summary>
    /// Read once and then kept, with an empty ladder if the file is missing, so it is never null.
    /// The other tables are read again at each call and may be null.
    /// </summary>
    public static CollectEventScriptable Instance => field ??= Load(themeSettingsAssetName) ?? new();

    public static CollectEventScriptable? LoadSparkTable() => Load(themeSettingsSparkAssetName);

    public static CollectEventScriptable? LoadLegacyTable() => Load("CollectEventSettings_Legacy");

    public static CollectEventScriptable? LoadSparkLegacyTable() => Load("CollectEventSettings_spark_Legacy");

    internal static CollectEventScriptable? Of(CollectEventTheme theme) =>
        theme == CollectEventTheme.DozirAzazev ? LoadSparkTable() : Instance;

    /// <summary>
    /// Each step's own need, not the running total.
    /// </summary>
    internal int[] Needs() => [.. stepInfos.Select(step => step.needQuantity)];

    static CollectEventScriptable? Load(string name) =>
        DataFile.Load("CollectEvent/" + name) is { } text ? Json.Default.Read<CollectEventScriptable>(text) : null;
}
