/*
 * Registers the flight's banner under its class name and accepts both streak guidance calls
 * without effect.
 */
namespace Orbolo;

public class ToTheMoonBanner : AbsentBanner
{
    public void ShowStreakProgressGuidanceIfNeeded()
    {
    }

    public void ShowStreakFailGuidanceIfNeeded()
    {
    }

    [Template(nameof(ToTheMoonBanner))]
    static GameObject Build() => Build<ToTheMoonBanner>();
}
