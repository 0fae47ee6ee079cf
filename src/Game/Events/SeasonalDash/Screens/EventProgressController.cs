/*
 * Shows a picture in pieces, where each entry of stages lists what one passed step adds.
 * ShowObjsUpToStage sets the state at once, ShowObjsUpToStageWithAnim plays the steps between two
 * counts one after another, and FinalObjectWithAnim ends with a shine and a swell. The animated
 * call only adds pieces, so the state before it must be set first.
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
    const string soundShowKey = "dash_image_open", soundEndKey = "icon_add", shineEffectKey = "DashComplet";

    [Bound] internal List<CumulativeStageData> stages = [];
    [Bound] internal List<GameObject> allCropObjects = [];

    /// <summary>
    /// Clears first, so it can also go back to fewer steps; a piece must be in allCropObjects for
    /// that, or it stays visible. Zero shows no stage, and a count beyond the list shows them all.
    /// </summary>
    public ZelqResult ShowObjsUpToStage(int currentStage)
    {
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
        // From 3 to 5 this plays entries 3 and 4, the fourth and fifth step; equal counts play
        // nothing.
        foreach (var stage in stages.Take(currentStage).Skip(prevStage))
            await AnimateStageObjects(stage, cancellationToken);
        await Wait.Seconds(.1f, cancellationToken);
    }

    [NonTryCatchable]
    public async Task FinalObjectWithAnim(CancellationToken cancellationToken)
    {
        await Tween.Sequence().LinkTo(this)
            .Wait(.1f)
            .Call(Shine)
            .Wait(.1f)
            .Append(Tween.Scale(transform, 1.05f, .2f).Ease(Ease.OutBack))
            .Append(Tween.Scale(transform, 1, .15f).Ease(Ease.OutBack))
            .Await(cancellationToken);
        await Wait.Seconds(.3f, cancellationToken);
    }

    [Template(shineEffectKey)]
    static GameObject BuildShine()
    {
        var root = GameObject.Rect(shineEffectKey);
        root.Add<EffectHandler>().effectSecond = 2;
        var burst = root.transform.Group("burst");
        burst.LocalScale = new(200);
        burst.Wave(Tint.Hex(0xFFE27A), 2.8f, .6f);
        burst.Glints(24, (Tint.White, Tint.Hex(0xFFC93A)), reach: 1.5f);
        return root;
    }

    [NonTryCatchable]
    async Task AnimateStageObjects(CumulativeStageData stageData, CancellationToken cancellationToken)
    {
        // Grouped pieces grow together with one sound and one wait of .3 s. Otherwise each has its
        // own sound and .15 s, half of its growth, so the next starts while it still grows.
        foreach (var (i, piece) in stageData.newObjs.Index())
        {
            piece.transform.LocalScale = Vector3.Zero;
            piece.SetActive(true);
            _ = Tween.Scale(piece.transform, 1, .3f).Ease(Ease.OutBack).LinkTo(this);
            if (i == 0 || !stageData.animateAsGroup)
                SoundWrapper.Play(soundShowKey);
            if (!stageData.animateAsGroup)
                await Wait.Seconds(.15f, cancellationToken);
        }
        if (stageData.animateAsGroup)
            await Wait.Seconds(.3f, cancellationToken);
    }

    void Shine()
    {
        // Placed beside the picture, not in it, so the swell doesn't scale the shine. Without an
        // effect there is no sound either.
        if (EffectHandler.CreateEffect(shineEffectKey, transform.Parent) != null)
            SoundWrapper.Play(soundEndKey);
    }
}
