/*
 * Two gift boxes that open over their rewards. SeasonPassRewardChest picks its pictures by track,
 * tier and season table, and fills its drawers in Initialize; SeasonPassProfileRewardChest shows a
 * single frame or avatar on a profile card. Both are made by Build, need Initialize next, and play
 * their animation in OpenChest, which can be awaited. The sprite names are worked out by static
 * methods, so the popup can also ask for a chest's icon without building one.
 */
namespace Orbolo;

/// <summary>The box of a tier, in the colour of its track and number. It opens over up to nine rewards.</summary>
public class SeasonPassRewardChest : Component
{
    /// <summary>The types of pictures.</summary>
    public const int Icon = 0, Body = 1, Lid = 2;

    /// <summary>
    /// This table has pictures of its own, and its icons keep the colour of the body.
    /// </summary>
    public const string EasterTable = "SeasonPassTable_Easter";

    [Bound] internal Animator animator = null!;
    [Bound] internal Image bodyImg = null!, headClosedImg = null!;
    [Bound] internal RewardDrawerHolder drawerHolder = null!;

    /// <summary>
    /// Set by Initialize and checked by OpenChest. It is 0 before that, which is out of range.
    /// </summary>
    int itemCount;

    /// <summary>
    /// The colour is "free" at every tier, so the tier does not affect the result.
    /// </summary>
    public static string? GetFreeChestSpriteName(int tier, int type, string? tableName) => PictureName("free", type, tableName);

    /// <summary>
    /// The tier counts from one. Outside the Easter table, tier 15 gives the icon
    /// obj_rewardbox_green_s but the body obj_rewardbox_freecoin_bottom_blue; in the Easter table
    /// its icon is obj_rewardbox_easter_blue.
    /// </summary>
    public static string? GetPremiumChestSpriteName(int tier, int type, string? tableName) => PictureName(
        tier switch
        {
            5 or 10 => "red",
            15 or 20 => type == Icon && tableName != EasterTable ? "green" : "blue",
            _ => "purple",
        },
        type, tableName);

    public ZelqResult Initialize(IReadOnlyList<RewardInfo> infos, bool isPremium, int tier, string? tableName)
    {
        Dress(bodyImg, Body, "bodySrptie is null");
        Dress(headClosedImg, Lid, "headCloseSprite is null");
        // A null result becomes an empty list, which leaves itemCount at 0.
        var rewards = CollectionRewardGate.Resolve(infos) ?? [];
        itemCount = rewards.Count;
        return drawerHolder.DrawDrawers(rewards, glow: true, useNewDrawer: true);

        void Dress(Image part, int type, string complaint)
        {
            var sprite = Sprites.Find(SpriteName(isPremium, tier, type, tableName)!);
            // When no picture is found, the complaint is raised and the part keeps the sprite it
            // had.
            if (Validator.Validate(sprite is not null, complaint))
                part.Sprite = sprite;
        }
    }

    /// <summary>
    /// With a count outside the range nothing plays, yet the result is still Success, so callers
    /// cannot tell from it whether the chest opened.
    /// </summary>
    [SkipExecTimeCheck]
    public async Task<ZelqResult> OpenChest()
    {
        if (Validator.Validate(itemCount is >= 1 and <= RewardChestBase.MostRewards,
            $"SeasonPassRewardChest.OpenChest :: itemCount out of range : {itemCount}"))
            await animator.OpenOver(itemCount);
        return ZelqResult.Success;
    }

    public IEnumerable<RewardDrawer> GetDrawers() => GetListDrawers();

    public List<RewardDrawer> GetListDrawers() => drawerHolder.GetDrawers();

    internal static string? SpriteName(bool isPremium, int tier, int type, string? tableName) =>
        isPremium ? GetPremiumChestSpriteName(tier, type, tableName) : GetFreeChestSpriteName(tier, type, tableName);

    internal static SeasonPassRewardChest Build(Component parent)
    {
        var box = parent.GiftBox();
        var chest = box.Add<SeasonPassRewardChest>();
        chest.animator = box.animator;
        chest.bodyImg = box.body;
        chest.headClosedImg = box.cap;
        chest.drawerHolder = box.drawerHolder!;
        return chest;
    }

    /// <summary>
    /// The result must match an existing sprite name. A type other than Icon, Body or Lid throws.
    /// </summary>
    [NonTryCatchable]
    static string PictureName(string colour, int type, string? tableName) => (type, IsEaster: tableName == EasterTable) switch
    {
        (Icon, false) => $"obj_rewardbox_{colour}_s",
        (Icon, true) => $"obj_rewardbox_easter_{colour}",
        (Body or Lid, var isEaster) => $"obj_rewardbox_{(isEaster ? "easter" : "freecoin")}_{(type == Body ? "bottom" : "top")}_{colour}",
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };
}

/// <summary>A gift from which a frame or an avatar comes.</summary>
public class SeasonPassProfileRewardChest : Component
{
    [Bound] internal Animator animator = null!;
    [Bound] internal ProfileCard profileCard = null!;

    public Transform RewardTr => profileCard.transform;

    /// <summary>
    /// Fails, leaving the card as it was, when the list is null, empty or without a frame or
    /// avatar. Only the first match is shown: an avatar followed by a frame shows the avatar.
    /// </summary>
    public ZelqResult Initialize(IReadOnlyList<RewardInfo>? infos)
    {
        if (DebugWrapper.CheckAssert(infos is { Count: > 0 }, static () => "Reward info list must not be null or empty.")
            || FirstOf(infos) is not { } item)
            return ZelqResult.Failure;
        // The card takes an avatar and a frame, so the one not being given is passed as Nothing.
        if (item.IsProfileFrame)
            profileCard.SetData(ProfileCard.Nothing, (int)ProfileManager.GetFrameTypeByItemId(item.ItemId));
        else
            profileCard.SetData((int)ProfileManager.GetAvatarTypeByItemId(item.ItemId), ProfileCard.Nothing);
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public async Task<ZelqResult> OpenChest()
    {
        animator.SetTrigger("1");
        // The prize reaches full size at .5 s in the clip below, so the caller goes on just then.
        await Wait.Seconds(.5f);
        return ZelqResult.Success;
    }

    internal static RewardInfo? FirstOf(IEnumerable<RewardInfo> rewards) =>
        rewards.FirstOrDefault(static reward => reward.IsProfileFrame || reward.IsProfileAvatar);

    internal static SeasonPassProfileRewardChest Build(Component parent)
    {
        var chest = parent.Rect("Box").Add<SeasonPassProfileRewardChest>();
        chest.Icon("obj_rewardbox_easter_purple", 260).Named("Gift");
        chest.profileCard = chest.Rect("Prize").PlayerPicture(240);
        // Idle keeps the prize at scale 0. On "1" the gift swells to 1.25 and is gone by .3 s,
        // while the prize grows from .2 to .5 s, so the two overlap for .1 s. The clips find both
        // parts by name.
        chest.animator = chest.Add<Animator>()
            .State("idle", new Clip().Part("Prize").Scale((0, 0)))
            .TriggerState("1", new Clip(.55f)
                .Part("Gift").Scale((0, 1), (.15f, 1.25f), (.3f, 0))
                .Part("Prize").Scale((0, 0), (.2f, 0), (.5f, 1, Ease.OutBack)));
        return chest;
    }
}
