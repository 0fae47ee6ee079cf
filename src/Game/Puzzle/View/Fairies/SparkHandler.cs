/*
 * Shows a charged spark on a bubble and swaps it for a pooled flying spark when the bubble sends.
 * SetThunder turns the two charged views on; SetNewChild turns them off and leaves the flying
 * spark in slot 0 of fairyPlayInstances. FadeFairy and DropFairy let the base act first and then
 * animate the same thunder sprite.
 */
namespace Orbolo;

/// <summary>A cover that keeps a spark, and sends it off when its bubble pops.</summary>
public class SparkHandler : FairyHandler
{
    /// <summary>The charged spark.</summary>
    [Bound] internal SpriteView thunder = null!;
    [Bound] internal GameObject outCircle = null!;

    /// <summary>One spark, however many fairies were announced.</summary>
    public override ZelqResult SetNewChild()
    {
        thunder.gameObject.SetActive(false);
        outCircle.SetActive(false);
        SoundWrapper.Play("bubble_spark");
        var spark = PoolWrapper.GetItem<FairyPlayHandler>("SparkPlay", transform.Parent).Data;
        spark.transform.Position = childPos - new Vector3(0, 0, 0.1f);
        spark.transform.LocalScale = Vector3.One;
        fairyPlayInstances[0] = spark;
        return ZelqResult.Success;
    }

    public override ZelqResult SetThunder()
    {
        thunder.gameObject.SetActive(true);
        thunder.Sprite = SpriteCacheWrapper.Get("bbl_sparkball").Data;
        thunder.Color = Tint.White;
        outCircle.SetActive(true);
        return ZelqResult.Success;
    }

    public override ZelqResult FadeFairy(bool flag)
    {
        base.FadeFairy(flag);
        // The fade below carries thunder as its id so that this call finds it; otherwise two
        // opposite fades could pull at one alpha.
        Tweens.Kill(thunder);
        if (!flag)
            thunder.Color = thunder.Color with { A = 1 };
        Tween.Alpha(thunder, flag ? 1 : 0.2f, 0.5f).Id(thunder);
        return ZelqResult.Success;
    }

    public override ZelqResult DropFairy()
    {
        base.DropFairy();
        outCircle.SetActive(false);
        Tween.Color(thunder, Tint.White with { A = 0 }, 0.2f);
        return ZelqResult.Success;
    }
}
