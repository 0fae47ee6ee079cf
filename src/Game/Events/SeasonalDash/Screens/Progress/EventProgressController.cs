/*
 * Builds up a picture by switching on the pieces of each passed step. A caller first sets the old
 * state with ShowObjsUpToStage, then lets ShowObjsUpToStageWithAnim grow the new pieces, and plays
 * FinalObjectWithAnim when the picture is whole. The shine comes from a pool and is started from
 * within the final sequence.
 */
namespace Orbolo;

/// <summary>What appears when one step is passed.</summary>
public class CumulativeStageData : ICopiedWithObject
{
    public bool animateAsGroup;
    public List<GameObject> newObjs = [];
}

/// <summary>A picture that is built up piece by piece as steps are passed.</summary>
public class EventProgressController : Component
{
    const string soundShowKey = "dash_image_open", soundEndKey = "icon_add", shineEffectKey = SeasonalDashEffectHandler.TemplateName;

    [Bound] internal List<CumulativeStageData> stages = [];
    [Bound] internal List<GameObject> allCropObjects = [];

    /// <summary>Swells when all is complete; the whole of it unless set.</summary>
    [Bound(Optional = true)] internal Transform? scaleUpTarget;

    public ZelqResult ShowObjsUpToStage(int currentStage)
    {
        // Hiding all first lets the picture go back to fewer steps. The scale is reset below
        // because an interrupted growth could leave a piece small.
        foreach (var piece in allCropObjects)
            piece.SetActive(false);
        foreach (var piece in stages.Take(currentStage).SelectMany(static stage => stage.newObjs))
        {
            piece.transform.LocalScale = Vector3.One;
            piece.SetActive(true);
        }
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    public async Task ShowObjsUpToStageWithAnim(int prevStage, int currentStage, CancellationToken cancellationToken)
    {
        // Take comes before Skip, so both counts are measured from the start: 2 to 4 plays the
        // third and fourth entry.
        foreach (var stage in stages.Take(currentStage).Skip(prevStage))
            await AnimateStageObjects(stage, cancellationToken);
        await Wait.Seconds(.1f, cancellationToken);
    }

    [NonTryCatchable]
    public async Task FinalObjectWithAnim(CancellationToken cancellationToken)
    {
        // Falls back to the whole picture when no target is set or it has been destroyed.
        var target = scaleUpTarget.Live() ?? transform;
        await Tween.Sequence().LinkTo(this)
            .Wait(.1f)
            .Call(Shine)
            .Wait(.1f)
            .Append(Tween.Scale(target, 1.05f, .2f).Ease(Ease.OutBack))
            .Append(Tween.Scale(target, 1, .15f).Ease(Ease.OutBack))
            .Await(cancellationToken);
        await Wait.Seconds(.3f, cancellationToken);
    }

    [NonTryCatchable]
    async Task AnimateStageObjects(CumulativeStageData stageData, CancellationToken cancellationToken)
    {
        foreach (var (i, piece) in stageData.newObjs.Index())
        {
            PrepareObjectForAnimation(piece);
            // Not awaited, so that pieces can overlap: three single pieces start .15 s apart and
            // the method ends after .45 s, when the last is half grown.
            _ = Tween.Scale(piece.transform, 1, .3f).Ease(Ease.OutBack).LinkTo(this);
            if (i == 0 || !stageData.animateAsGroup)
                SoundWrapper.Play(soundShowKey);
            if (!stageData.animateAsGroup)
                await Wait.Seconds(.15f, cancellationToken);
        }
        if (stageData.animateAsGroup)
            await Wait.Seconds(.3f, cancellationToken);
    }

    static void PrepareObjectForAnimation(GameObject obj)
    {
        // Set to zero before the piece becomes active, or it could flash up at full size.
        obj.transform.LocalScale = Vector3.Zero;
        obj.SetActive(true);
    }

    void Shine()
    {
        if (PoolWrapper.GetItem<CommonEffectHandler>(shineEffectKey, transform.Parent).Data.Live() is not { } shine)
            return;
        // A pooled effect may come back with the scale and place of its last use, so both are set
        // anew; the last sibling is drawn over the others.
        shine.Scaled(1).transform.SetAsLastSibling();
        shine.Get<SeasonalDashEffectHandler>().Live()?.Init();
        shine.PlayAndAbandon(2);
        SoundWrapper.Play(soundEndKey);
    }
}
