namespace Orbolo;

/// <summary>What one bubble is made from.</summary>
/// <param name="IsChangingRandColor">It has its colour already.</param>
/// <param name="AvailableColors">The colours of its line.</param>
public readonly record struct BubbleCreationContext(
    PuzzleCtrl.DynamicDifficultyInfo DDInfo, List<int> OriginalColors,
    OrderedDictionary<int, Data.Rizuzi> DynamicCovers, bool IsChangingRandColor, List<int> AvailableColors);
