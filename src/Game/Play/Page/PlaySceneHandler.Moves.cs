using System.Globalization;

namespace Orbolo;

// The moves left.
partial class PlaySceneHandler
{
    /// <summary>Solid letters: on the cream disc an outline only blurs them.</summary>
    internal const string RemainCountMaterialName = "MikadoBold_Normal_White_Normal";

    /// <summary>Moves earned in this level.</summary>
    internal int earnedMoveTotal;

    public void OnRemainCount(int count)
    {
        var isWarning = count <= PuzzleCtrl.OutOfMovesThreshold;
        var text = count.ToString(CultureInfo.InvariantCulture);
        remainCount.Text = isWarning ? $"<color=red>{text}</color>" : text;
        ApplyRemainCountMaterial(isWarning);
    }

    public void ApplyRemainCountMaterial(bool isOutOfMovesWarning)
    {
        if (remainCount == null || MaterialCacheHelper.Get(RemainCountMaterialName) is not { } material)
            return;
        remainCount.Material = material;
        remainCount.Color = isOutOfMovesWarning ? Tint.Hex(0xC22F3C) : Pal.Ink;
    }

    /// <summary>The clear animation spends them one by one.</summary>
    public void OnClearRemainCount(int count) => remainCount.Text = count.ToString(CultureInfo.InvariantCulture);

    /// <summary>A bubble gave or took moves.</summary>
    public void OnRemainCountChanged(int changed) => RecordEarnMove(changed);

    public void RecordEarnMove(int changed)
    {
        earnedMoveTotal += changed;
        clearInfoLogger?.OnEarnMoveCount(changed);
    }

    /// <summary>The present for who was away.</summary>
    public void AddRemainCount()
    {
        puzzleCtrl.remainCount += WelcomeBackHelper.NotConnectedDay;
        OnRemainCount(puzzleCtrl.remainCount);
    }

    /// <summary>The notice comes in from the right, stays, and leaves to the left.</summary>
    public IEnumerator ComoveLeftText()
    {
        var text = moveLeftText.transform;
        var x = (((RectTransform)text.Parent!).Size.X + moveLeftText.Rect.Size.X) / 2;
        text.LocalPosition = new(x, 0, 0);
        text.LocalScale = new(1, 0, 1);
        moveLeftText.Color = Tint.White with { A = 125 / 255f };
        moveLeftText.gameObject.SetActive(true);
        yield return Wait.Seconds(0.2f);

        Tween.MoveLocal(text, Vector3.Zero, 0.3f).Ease(Ease.OutBack, 1);
        Tween.Scale(text, 1, 0.3f);
        Tween.Alpha(moveLeftText, 1, 0.3f);
        yield return Wait.Seconds(1.3f);

        Tween.MoveLocal(text, new Vector3(-x, 0, 0), 0.2f);
        Tween.Scale(text, new Vector3(1, 0, 1), 0.2f);
        Tween.Alpha(moveLeftText, 0, 0.3f);
        yield return Wait.Seconds(0.3f);
        moveLeftText.gameObject.SetActive(false);
    }
}
