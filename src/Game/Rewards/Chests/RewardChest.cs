/*
 * Shows a gift box made of two pictures, a body and a lid, and dresses it for the event it belongs
 * to. Initialize runs the base setup, asks GetChestSpriteName for the event's picture names and
 * hands the loaded pictures to SetSprites, which can also be called directly with pictures from
 * elsewhere.
 */
namespace Orbolo;

/// <summary>A gift box, whose lid flies off.</summary>
public class RewardChest : RewardChestBase
{
    [Bound] internal Image body = null!, cap = null!;

    public Image Body => body;

    /// <summary>Nothing for a skin that keeps the template's pictures.</summary>
    public static (string? Cap, string? Body) GetChestSpriteName(EventType eventType, int rank) => eventType switch
    {
        EventType.WeekendRace => ($"obj_rewardbox_DiruveRode_top_{rank}", $"obj_rewardbox_DiruveRode_bottom_{rank}"),
        EventType.StarRace => ($"obj_rewardbox_starrace{rank}_top", $"obj_rewardbox_starrace{rank}_bottom"),
        EventType.WeeklyDerby => ($"obj_rewardbox_weekly_top_{rank}", $"obj_rewardbox_weekly_bottom_{rank}"),
        EventType.DailyQuestRushFinal => ("obj_rewardbox_dailyrush3_top", "obj_rewardbox_dailyrush3_bottom"),
        _ => (null, null),
    };

    public override ZelqResult Initialize(IReadOnlyList<RewardInfo> rewardInfos, EventType eventType, int rank)
    {
        var result = base.Initialize(rewardInfos, eventType, rank);
        // Both names must be there, so an event without a skin keeps the template's pictures. Star
        // race at rank 2 gives "obj_rewardbox_starrace2_top" and its "_bottom".
        if (!result.HasError() && GetChestSpriteName(eventType, rank) is ({ } capName, { } bodyName))
            SetSprites(SpriteCacheWrapper.Get(capName).Data, SpriteCacheWrapper.Get(bodyName).Data);
        return result;
    }

    [NonTryCatchable]
    public void SetSprites(Sprite? capSprite, Sprite? bodySprite)
    {
        Dress(cap, capSprite);
        Dress(body, bodySprite);
    }
}
