namespace Orbolo;

/// <summary>What the team screens share.</summary>
static class TeamKit
{
    public const string LoadingMessage = "Loading...";
    public const string UnstableNetwork = "Network is unstable. Please try after a while.";
    public const string TeamIsFull = "This team capacity is full.";
    public const float PageWidth = 720;

    public static TeamDBController Service => TeamDBController.Instance;

    public static void Toast(string key) => ToastPopup2.Instance!.Show(key);

    public static void ToastFormat(string key, params object?[] values) =>
        ToastPopup2.Instance!.Show(LocalizedStringFormatter.Format(key, values), needLocalize: false);

    public static void ShowBadge(this Image image, int badgeIndex) =>
        image.Sprite = SpriteCacheWrapper.Get(TeamDBController.GetTeamBadgeSpriteKey(badgeIndex)).Data;

    public static void ShowTeamType(this Label label, bool isClosed) =>
        label.Write(isClosed ? "team_type_closed" : "team_type_open");

    /// <summary>For what a player wrote: it begins at the left, and is shown as typed.</summary>
    public static Label AsTyped(this Label label)
    {
        label.ReadsTags = false;
        return label.Aligned(TextAlign.Left);
    }

    /// <summary>Places a part's left edge, from the upper left corner of its parent.</summary>
    public static T FromLeft<T>(this T part, float x, float y) where T : Component => part.Pivot(0, .5f).At(x, -y, ChildAlign.UpperLeft);

    /// <summary>Runs once the player has a name, which he is asked for if need be.</summary>
    public static void WithName(Action then)
    {
        if (Service.IsMyUserExist())
        {
            then();
            return;
        }
        Scene.ShowPopup(nameof(InputNamePopup), null, name =>
        {
            if (!string.IsNullOrWhiteSpace(name as string))
                then();
        });
    }

    /// <summary>Says so, too.</summary>
    public static bool HasBadWords(this Team team)
    {
        var complaint = BadWordFilter.IsContainBadWord(team.Name) ? "Team name is invalid."
            : BadWordFilter.IsContainBadWord(team.Description) ? "Description is invalid."
            : null;
        if (complaint is not null)
            Toast(complaint);
        return complaint is not null;
    }
}
