namespace Orbolo;

/// <summary>One place of a podium.</summary>
/// <param name="Avatar">Room for the player's picture, about 104 across.</param>
/// <param name="Team">Switched off on a podium without teams.</param>
/// <param name="Prize">Room for the chest, in front of the step.</param>
/// <param name="Facts">Name, score and prize. Without them the step is bare.</param>
public sealed record PodiumStep(
    RectTransform Root, RectTransform Avatar, Label Name, Label Team, Label Score, RectTransform Prize, RectTransform Facts);

public static partial class EventKit
{
    static readonly (float X, float Height, float Prize, float Delay)[] podiumPlaces =
        [(0, 286, 124, .3f), (-224, 250, 100, .15f), (224, 232, 86, 0)];

    /// <summary>
    /// Three steps, first place first, that rise third, second, first when they are switched on. Their feet reach below
    /// <paramref name="floor"/>, which is measured from the parent's top: the sheet covers them.
    /// </summary>
    /// <param name="token">The picture beside the scores.</param>
    public static PodiumStep[] Podium(this Component parent, float floor, KeyColour key, string token, bool hasTeams = false)
    {
        var podium = parent.Rect("Podium", EventPage.Width, 0).FromTop(0, floor);
        PodiumStep[] steps = [.. podiumPlaces.Select((_, place) => podium.Step(place, key, token, hasTeams))];
        steps[0].Root.SetAsLastSibling();
        return steps;
    }

    static PodiumStep Step(this RectTransform podium, int place, KeyColour key, string token, bool hasTeams)
    {
        var (x, height, prizeSize, delay) = podiumPlaces[place];
        var root = podium.Rect($"Place {place + 1}", 212, 0).At(x, height);
        root.Add<Animator>().State("rise",
            new Clip(delay + .5f).MoveY((0, -130), (delay + .01f, -130), (delay + .5f, height, Ease.OutBack)));
        root.Picture("podium_step").Tinted(key.Base);

        var avatar = root.Rect("Avatar", 104, 104).At(0, place == 0 ? 60 : 48);
        var cardHeight = hasTeams ? 86 : 66;
        var medal = $"list_medal_{place + 1:00}";
        var facts = root.Rect("Facts", 0, 0);
        var card = facts.Card(212, cardHeight).At(0, 4 - cardHeight / 2);
        card.Icon(medal, 62).At(20, -22, ChildAlign.UpperLeft);
        var name = card.Label("", new(27, Pal.Ink), 146).FromTop(14, 31).Named("Name");
        var team = card.Label("", TextLook.Label with { Size = 19 }, 146).FromTop(14, 58).Named("Team");
        name.ReadsTags = team.ReadsTags = false;
        team.gameObject.SetActive(hasTeams);

        var score = facts.TokenCount(token, 6, -cardHeight - 26, width: 150);
        var prize = facts.Rect("Prize", prizeSize, prizeSize).At(0, prizeSize / 2 + 12 - height);
        prize.Halo(prizeSize * 1.7f, KeyColour.Honey.Light with { A = .6f });
        return new(root, avatar, name, team, score, prize, facts);
    }
}
