/*
 * Sets the flag of the season pass's first showing, whatever the player's level.
 */
namespace Orbolo.Journeys;

static class SeenSeasonPass
{
    [SeenBefore]
    internal static void Lesson(MadePlayer player) => PlayerPrefsHelper.SetBool("SHOW_FIRST_SEASONPASS", true);
}
