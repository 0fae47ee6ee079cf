/*
 * Turns a difficulty and a clear state into the pictures of a level's ball. LevelButton calls
 * SetData at each redraw, so it has to bear being repeated: the shake is stopped before it starts
 * again, and the fire is borrowed only if none is held. The fire belongs to a pool, and
 * LevelButton.Abandon returns it through ReturnFire.
 */
namespace Orbolo;

/// <summary>Draws the ball of a level: its top tells the state, its foot and its sign how hard it is.</summary>
public class LevelButtonDrawer : Component
{
    [Bound] internal Image bottomImage = null!, topImage = null!, decoImage = null!;
    [Bound] internal Transform fireDecoRoot = null!;

    GameObject? fireDeco;
    Tween shakeSequence;

    public static string GetTopSpriteName(LevelButton.ClearState clearState) => clearState switch
    {
        LevelButton.ClearState.Locked => "obj_levelball_lock",
        LevelButton.ClearState.Current => "obj_levelball_green",
        LevelButton.ClearState.FirstTryCleared => "obj_levelball_gold",
        _ => "obj_levelball_sky",
    };

    public ZelqResult SetData(Common.DifficultyType difficultyType, LevelButton.ClearState clearState)
    {
        // The enum's name becomes part of the sprite names: SuperHard gives
        // obj_levelball_bottom_superhard and img_skull_s_superhard. Renaming a member therefore
        // changes which pictures are looked up.
        var grade = difficultyType.ToString().ToLowerInvariant();
        var isGold = clearState == LevelButton.ClearState.FirstTryCleared;
        topImage.TryShow(GetTopSpriteName(clearState));
        // Gold hides the difficulty in the foot and sits 14 units lower. The place moves only if
        // the picture was found, so the two stay matched.
        if (bottomImage.TryShow(isGold ? "obj_levelball_bottom_gold" : "obj_levelball_bottom_" + grade))
            bottomImage.transform.LocalPosition = new(0, isGold ? -14 : 0, 0);

        shakeSequence.Kill(complete: true);
        var hasSign = difficultyType != Common.DifficultyType.Normal && decoImage.TryShow("img_skull_s_" + grade);
        decoImage.gameObject.SetActive(hasSign);
        if (hasSign)
            ShakeDecoImage();
        if (difficultyType == Common.DifficultyType.SuperHard && fireDeco == null)
        {
            fireDeco = PoolWrapper.GetItem("LevelButtonFireDeco", fireDecoRoot).Data;
            fireDeco.transform.LocalPosition = Vector3.Zero;
        }
        return ZelqResult.Success;
    }

    public ZelqResult ShakeDecoImage()
    {
        shakeSequence.Kill(complete: true);
        // Five turns of 0.15 seconds and a pause of 2 make a round of 2.75 seconds, repeated
        // without end. The last turn goes to 0, so the sign stands upright in the pause.
        shakeSequence = Tween.Sequence().LinkTo(this).Loops(-1);
        foreach (var angle in (ReadOnlySpan<float>)[15, -15, 15, -15, 0])
            shakeSequence.Append(Tween.Rotate(decoImage, angle, 0.15f));
        shakeSequence.Wait(2);
        return ZelqResult.Success;
    }

    protected override void OnDisable() => shakeSequence.Kill(complete: true);

    internal void ReturnFire()
    {
        if (fireDeco != null)
            PoolWrapper.Abandon(fireDeco);
        fireDeco = null;
    }
}
