/*
 * Gives the lucky box screens one frame style, the sprite name of each stage's gift and the
 * captions of the streak days.
 */
namespace Orbolo.LuckyBox;

/// <summary>What the screens of the lucky box share.</summary>
static class LuckyBoxLook
{
    internal static readonly EventLook Look = new("Lucky Box", KeyColour.Grape, "luckybox_scene", Gift(2), HasWordmark: true);

    internal static string Gift(int stage) => $"luckybox_gift{stage}";

    internal static void WriteDays(Label[] labels)
    {
        // Three labels read Day 1, Day 2 and Day 3+.
        foreach (var (index, label) in labels.Index())
            RtlTextHelper.SetText(label, LocalizedStringFormatter.Format("Day {0}", index + 1) + (index == labels.Length - 1 ? "+" : ""));
    }
}
