/*
 * Writes counts into labels by position, with their thousands grouped.
 */
namespace Orbolo;

/// <summary>Counts by their places.</summary>
public class ItemCountsHolder : Component
{
    internal Label[] texts = [];
    public void SetData(int[] counts)
    {
        // Zip ends with the shorter side: counts without a label are dropped, and labels without a
        // count keep their text.
        foreach (var (text, count) in texts.Zip(counts))
            text.Text = $"{count:N0}";
    }
}
