namespace Orbolo;

/// <summary>A case in the strip. Its chest tells how many rewards it holds.</summary>
public class GemDigCaseItem : StageStripItem
{
    protected override string LabelFormat => "Case {0}";

    protected override RewardInfo[] ConfiguredRewards => GemDigCaseConfig.GetCaseRewards(stageNumber);

    public static int GetChestSpriteIndex(GemDigChestType chestType) => Math.Max(0, (int)chestType - 1);

    protected override string ChestPicture(IReadOnlyList<RewardInfo> rewards) =>
        IsGrand ? "dig_chest_grand" : $"dig_chest{GetChestSpriteIndex(GemDigCaseConfig.GetChestType(rewards)) + 1}";
}
