/*
 * Shows the result of a cleared level and closes with the player's choice as a ClearType.
 * OnWillEnter starts the score count and the stars without waiting for them, so entering isn't
 * held up. Build lays out the frame and fills the star and score fields that the animation uses.
 */
using System.Globalization;

namespace Orbolo;

public enum ClearType { Next = 0, Replay = 1, Close = 2 }

/// <summary>After a cleared level: the stars, the score, and the way on.</summary>
public class ClearPopupHandler : BasePopupHandler
{
    public sealed record Param(Data.Level level, ScoreInfo scoreInfo, int addedStarCount, GameMode gameMode, int rewardMultiplier, bool isFirstClear, bool clearedOnFirstTry)
    {
        public int badgeAnimMultiplier = 1;
    }

    [Bound] internal Label score = null!;
    [Bound] internal Image[] stars = [];

    public override bool HandleClickOutside => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // The parameter must be a Param; null or another type throws here, before the animation
        // starts.
        var scoreInfo = ((Param)param!).scoreInfo;
        ShowScoreAsync(scoreInfo).Forget();
        return ZelqResult.Success;
    }

    async Task<ZelqResult> ShowScoreAsync(ScoreInfo scoreInfo)
    {
        // Counts for 0.8 s alongside the stars. The invariant culture keeps the comma, so 12345
        // reads 12,345 in any language.
        var counting = Tween.Count(0, scoreInfo.score, 0.8f, value => score.Text = value.ToString("#,##0", CultureInfo.InvariantCulture)).LinkTo(this);
        await Wait.Seconds(0.3f, Alive);
        // star must not exceed the three images, or the index runs past the array. With 2 stars,
        // images 0 and 1 light up to the sounds clear_star1 and clear_star2.
        for (var i = 0; i < scoreInfo.star; i++)
        {
            stars[i].gameObject.SetActive(true);
            SoundWrapper.Play($"clear_star{i + 1}");
            // Waiting for each pop makes the stars come one after another.
            await Tween.Scale(stars[i], 1.6f, 1, 0.25f).Ease(Ease.OutBack).Await(Alive);
        }
        // The count can outlast the stars: a single one is done after about 0.3 + 0.25 = 0.55 s.
        await counting.Await(Alive);
        return ZelqResult.Success;
    }

    public override void OnClickClose() => Close(ClearType.Close);

    internal void Next() => Close(ClearType.Next);

    static ZelqResult Close(ClearType type)
    {
        Scene.CloseImmediate(type);
        return ZelqResult.Success;
    }

    [Template("ClearPopup")]
    static GameObject Build() => PopupFrame.Build<ClearPopupHandler>("Level clear!", new(600, 480), (popup, body) =>
    {
        (float X, float Y, float Size)[] places = [(-174, 316, 150), (0, 366, 208), (174, 316, 150)];
        // An empty star lies under each full one, which starts switched off, so a star not earned
        // still shows its empty picture. The order of places is the order in which they light up.
        popup.stars = [.. places.Select(place =>
        {
            body.Icon("star_big_empty", place.Size).At(place.X, place.Y);
            return body.Icon("star_big", place.Size).At(place.X, place.Y).Off();
        })];
        body.Label("Score", TextLook.Label).At(0, 120);
        popup.score = body.Label("0", new(56, Pal.Ink)).At(0, 66);
        body.MainButton("Continue").At(0, -110).OnClick(popup.Next);
    });
}
