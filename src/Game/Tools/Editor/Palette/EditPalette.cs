using static Orbolo.EditCtrl;

namespace LevelEditor;

/// <summary>Where the designer picks the brush: a piece, a cover or, with B held, both.</summary>
public partial class EditPalette : Component
{
    /// <summary>As a colour: the brush keeps the one it has.</summary>
    const int Kept = -1;

    [Bound] internal EditCtrl editCtrl = null!;

    /// <summary>They show the brush, and are bound to its very records.</summary>
    [Bound] internal BubbleHandler currentBubble = null!, currentBubbleCover = null!;

    /// <summary>Holds the buttons.</summary>
    [Bound] internal Transform moldContainer = null!;

    /// <summary>What the right button erases.</summary>
    [Bound] internal Toggle deletePiece = null!, deleteOthers = null!;

    static bool IsAdding => EditKeys.Held(KeyCode.B);

    public void Select(LayerType type, BubbleType t, int c = Kept)
    {
        if (!IsAdding)
        {
            if (type == LayerType.COVER)
                ClearCurrentBubble();
            ClearCurrentBubbleCover();
        }
        if (type == LayerType.COVER)
            SelectCover(t, c);
        else if (type == LayerType.PIECE)
            SelectPiece(t, c);
        FollowBrush();
    }

    public void SelectSet(BubbleType bubbleType, int bubbleColor, BubbleType coverType, int coverColor)
    {
        if (!IsAdding)
        {
            ClearCurrentBubble();
            ClearCurrentBubbleCover();
        }
        SelectPiece(bubbleType, bubbleColor);
        SelectCover(coverType, coverColor);
        FollowBrush();
    }

    public void SelectPiece(BubbleType t, int c) => Choose(editCtrl.currentBubble, currentBubble, t, c);

    public void SelectCover(BubbleType t, int c) => Choose(editCtrl.currentBubbleCover, currentBubbleCover, t, c);

    static void Choose(BubbleWrapper brush, BubbleHandler view, BubbleType t, int c)
    {
        brush.Rizuzi.t = (int)t;
        brush.Rizuzi.c = c == Kept ? Math.Max(brush.Rizuzi.c, 0) : c;
        view.ShowResting(brush.Rizuzi);
        brush.IsActive = true;
    }

    /// <summary>The counts show what is chosen, and the right button erases it.</summary>
    void FollowBrush()
    {
        EditSceneHandler.Current.Live()?.RefreshBubbleCount();
        deletePiece.IsChecked = currentBubble.gameObject.ActiveSelf;
        deleteOthers.IsChecked = currentBubbleCover.gameObject.ActiveSelf;
    }

    /// <summary>Only shows the record.</summary>
    public void SetCurrentBubble(LayerType layerType, Data.Rizuzi bubble)
    {
        if (layerType is LayerType.PIECE or LayerType.SET)
            currentBubble.ShowResting(bubble);
        if (layerType is LayerType.COVER or LayerType.SET)
            currentBubbleCover.ShowResting(bubble);
    }

    public void ClearCurrentBubble() => currentBubble.ClearAndHide();

    public void ClearCurrentBubbleCover() => currentBubbleCover.ClearAndHide();

    /// <param name="index">0 for the switch of pieces, 1 for that of covers.</param>
    public void OnClickDeleteGridType(int index)
    {
        if (index is not (0 or 1))
            return;
        var (toggle, option) = index == 0 ? (deletePiece, Mouse1OptionType.PIECE) : (deleteOthers, Mouse1OptionType.OTHERS);
        if (toggle.IsChecked)
            editCtrl.AddMouse1Option(option);
        else
            editCtrl.RemoveMouse1Option(option);
    }

    /// <summary>A butterfly in the colour that was chosen before.</summary>
    public void OnClickGem()
    {
        if (EditSceneHandler.Current.Live() is { conditions.clearType: not EditClearType.CollectButterfly })
            EditAlerts.Tell("Collect Butterfly", "Clear Type이 Collect Butterfly인 경우에만 사용할 수 있습니다.");
        else if (currentBubble.bubbleInfo is { } chosen)
            Piece(BubbleType.Butterfly, chosen.c);
    }

    void Piece(BubbleType type, int color = 0) => Select(LayerType.PIECE, type, color);

    void Cover(BubbleType type, int color = 0) => Select(LayerType.COVER, type, color);
}
