namespace Orbolo.Journeys;

/// <summary>Players for whom the badge album runs.</summary>
public static class AlbumPlayer
{
    /// <summary>He has never heard of the album.</summary>
    public static MadePlayer New(int level = 47) =>
        new() { Level = level, Saved = static () => Preferences.SetText(CollectionUserData.SaveKey, "{}") };

    /// <summary>He is past the start pack and the guide of the season that runs on the usual date.</summary>
    /// <param name="owned">How many he has of each badge. The sets that this completes have been paid.</param>
    public static MadePlayer With(Func<int, int> owned, int stars = 0) => new()
    {
        Level = 47,
        Saved = () =>
        {
            var album = new CollectionUserData
            {
                seasonId = "S3",
                seasonStartUtcTicks = new DateTime(2027, 2, 1).Ticks,
                seasonEndUtcTicks = new DateTime(2027, 4, 1).Ticks,
                starCount = stars,
                startPopupShown = true,
                tutorialCompleted = true,
            };
            for (var badge = 0; badge < CollectionUserData.TotalBadges; badge++)
                album.SetOwned(badge, owned(badge));
            for (var set = 0; set < CollectionUserData.SetCount; set++)
                album.SetSetRewardClaimed(set, album.IsSetComplete(set));
            Preferences.SetText(CollectionUserData.SaveKey, Newtonsoft.Json.JsonConvert.SerializeObject(album));
        },
    };
}
