namespace Orbolo.Journeys;

static class SeenCollection
{
    /// <summary>
    /// He has had his guide to the album, and waits for a season that is far away: no start pack, no packs among his rewards.
    /// </summary>
    [SeenBefore]
    internal static void Album(MadePlayer player)
    {
        if (player.Level > 40)
            Preferences.SetText("CollectionUserData", """{"les":"S9999","tut":true}""");
    }
}
