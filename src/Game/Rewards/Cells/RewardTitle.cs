/*
 * Writes the heading of a reward popup and, if wanted, the line below it, and switches on the arch
 * where there is one.
 */
namespace Orbolo;

/// <summary>The usual heading of a reward popup: <c>parent.RewardTitle()</c>.</summary>
public class RewardTitle : Component
{
    [Bound(Optional = true)] internal Image[]? ribbons;
    [Bound(Optional = true)] internal ArchText? titleArch;
    [Bound] internal Label titleText = null!;
    [Bound(Optional = true)] internal Label? descText;

    public ZelqResult Init(bool useDescText = true) => Init("Congratulations!", useDescText);

    public ZelqResult Init(string titleKey, bool useDescText = true)
    {
        titleText.Write(titleKey);
        titleArch.Live()?.Enabled = true;
        // Otherwise the line keeps the text it already has.
        if (useDescText && descText != null)
            descText.Write("Claim your rewards!");
        return ZelqResult.Success;
    }
}
