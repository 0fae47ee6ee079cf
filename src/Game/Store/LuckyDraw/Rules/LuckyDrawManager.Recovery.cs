/*
 * Carries a paid draw from the run that began its purchase to the run that finishes it.
 * CreatePendingPayload writes the prepared draw's season, step and slot as text, and
 * OnPendingPurchaseRecovered reads them back and commits that same draw. When the payload is
 * missing or unreadable, RollLate rolls a slot for the season in which the purchase began. The
 * table isn't in the payload: it is taken from the product id.
 */
using System.Globalization;

namespace Orbolo;

// A paid draw whose purchase is finished in a later run.
public sealed partial class LuckyDrawManager
{
    const string PayloadSeason = "season", PayloadStep = "step", PayloadSlot = "slot";

    /// <summary>The prepared draw, to travel with its purchase; null for other products.</summary>
    public static Dictionary<string, string>? CreatePendingPayload(string productId)
    {
        if (LuckyDrawConfig.StepOf(productId) == 0)
            return null;

        // The product id must match in both table and step, so a draw prepared for another product
        // doesn't travel with this purchase.
        if (Instance.prepared is { } draw && LuckyDrawConfig.ProductIdOf(draw.Table, draw.Step) == productId)
            return new() { [PayloadSeason] = draw.SeasonKey, [PayloadStep] = draw.Step.ToString(), [PayloadSlot] = draw.Slot.ToString() };

        DebugWrapper.LogWarning("LuckyDrawManager.CreatePendingPayload::no prepared draw for " + productId);
        return null;
    }

    public static ZelqResult OnPendingPurchaseRecovered(RewardData? reward)
    {
        if (reward is null)
            return ZelqResult.Failure;

        var table = LuckyDrawConfig.TableOf(reward.ProductId);
        ZelqLogger.Log(
            $"LuckyDrawManager.Recover::productId:{reward.ProductId}"
                + $"/table:{LuckyDrawConfig.TableNameOf(table)}/createdAt:{reward.CreatedAt:o}");
        var draw = TryReadPayload(reward.Payload, table) ?? Instance.RollLate(reward, table);
        return draw is not null && Instance.Commit(draw, isPaid: true, recovered: true) is not null
            ? ZelqResult.Success
            : ZelqResult.Failure;
    }

    static LuckyDrawPreparedDraw? TryReadPayload(Dictionary<string, string>? payload, LuckyDrawTable table)
    {
        // The season is tested first, which also proves that the payload isn't null before Number
        // uses it. Steps begin at 2 because the first draw is free.
        return payload?.GetValueOrDefault(PayloadSeason) is { Length: > 0 } season
            && Number(PayloadStep) is >= 2 and <= LuckyDrawSeason.StepCount and int step
            && Number(PayloadSlot) is >= 0 and < LuckyDrawBoard.SlotCount and int slot
                ? new(season, step, slot, table)
                : null;

        // Takes digits only: "-1", " 3" or a missing key gives null, which fails the range tests
        // above.
        int? Number(string key) =>
            int.TryParse(payload.GetValueOrDefault(key), NumberStyles.None, CultureInfo.InvariantCulture, out var n) ? n : null;
    }

    /// <summary>Without a payload the season is the one that ran when the purchase began.</summary>
    LuckyDrawPreparedDraw? RollLate(RewardData reward, LuckyDrawTable table)
    {
        // Season bounds are in local time. A value of unspecified kind is read as UTC, while a
        // Local one would make ConvertTimeFromUtc throw.
        var begun = reward.CreatedAt.Kind == DateTimeKind.Local
            ? reward.CreatedAt
            : TimeZoneInfo.ConvertTimeFromUtc(reward.CreatedAt, Time.Zone);
        var step = LuckyDrawConfig.StepOf(reward.ProductId);
        if (step == 0 || LuckyDrawData.Current.FindByTime(begun)?.ForTable(table) is not { } season)
        {
            DebugWrapper.LogError(
                $"LuckyDrawManager.Recover::no season for payment (CS)/productId:{reward.ProductId}/createdAt:{reward.CreatedAt:o}");
            return null;
        }
        // While the season still runs, the board may not have moved to it yet. An ended season
        // gets no new board, so the roll needs its old one still in place.
        if (RunningSeason?.Key == season.Key)
            Reconcile(season);
        if (Data.SeasonKey == season.Key && Roll(season) is >= 0 and var slot)
            return new(season.Key, step, slot, table);

        DebugWrapper.LogError(
            "LuckyDrawManager.Recover::board not in progress "
                + $"(CS)/productId:{reward.ProductId}/season:{season.Key}/board:{Data.SeasonKey}");
        return null;
    }
}
