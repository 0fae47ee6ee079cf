namespace Orbolo.VantrelWeekly;

/// <summary>The old week leaves to the left, and the new one comes from the right.</summary>
public class WeeklyDerbyTransition : CustomUIBehaviour
{
    const string SoundKey = "list_move";

    [Bound] internal RectTransform board = null!;
    [Bound] internal Particles timerParticle = null!;

    /// <summary>The offset is the distance of a slide where no width is known.</summary>
    internal float slideOffset = 1200, slideDuration = 1, slideEaseOvershoot = 1.2f;

    internal Ease slideEase = Ease.InOutBack;

    /// <param name="rebuild">Draws the new week on the board, while a copy keeps the old. Nothing slides when it fails.</param>
    [NonTryCatchable]
    public async Task<bool> PlayAsync(Func<Task<bool>> rebuild)
    {
        timerParticle.SetShown(false);
        var old = CopyBoard();
        try
        {
            bool isRebuilt;
            using (new ScreenMultiLock(enableCurtain: false, ""))
                isRebuilt = await rebuild();
            if (isRebuilt && this != null)
                await SlideAsync(old.rect);
            return isRebuilt;
        }
        finally
        {
            board.Live()?.AnchoredPosition = board.AnchoredPosition with { X = 0 };
            Destroy(old.Live());
        }
    }

    /// <summary>A still picture: its list asks for no rows, and its podium doesn't rise again.</summary>
    GameObject CopyBoard()
    {
        var copy = board.gameObject.Copy(board.Parent, active: false);
        foreach (var table in copy.transform.AllInChildren<TableView>(includeInactive: true))
            table.Enabled = false;
        foreach (var animator in copy.transform.AllInChildren<Animator>(includeInactive: true))
            animator.Enabled = false;
        copy.transform.SiblingIndex = board.SiblingIndex;
        copy.SetActive(true);
        return copy;
    }

    [NonTryCatchable]
    async Task SlideAsync(RectTransform old)
    {
        var distance = board.Size.X > 0 ? board.Size.X : slideOffset;
        board.AnchoredPosition = board.AnchoredPosition with { X = distance };
        await Tween.Sequence().Append(Move(old, -distance)).Join(Move(board, 0)).LinkTo(this);
        if (this == null)
            return;
        SoundWrapper.Play(SoundKey);
        timerParticle.SetShown(true);
        timerParticle.Play();

        Tween Move(RectTransform part, float x) => Tween.MoveAnchoredX(part, x, slideDuration).Ease(slideEase, slideEaseOvershoot);
    }
}
