/*
 * Sets the first-profile preference to 1 for a player past level 1.
 */
namespace Orbolo.Journeys;

static class SeenProfile
{
    [SeenBefore]
    internal static void Lesson(MadePlayer player)
    {
        if (player.Level > 1)
            Preferences.SetInt(ProfilePopup.FirstProfileKey, 1);
    }
}
