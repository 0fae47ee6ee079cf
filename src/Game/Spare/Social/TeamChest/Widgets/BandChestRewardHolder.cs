/*
 * Shows a gain as an icon with a count. ShowReward first resets everything through Init, so the
 * same object can play again after it has faded out.
 */
namespace ZelqPlatform.BandChest;

/// <summary>An icon with "+3" that pops up and floats away.</summary>
public class BandChestRewardHolder : Component
{
    [Bound] internal Image image = null!;
    [Bound] internal Label text = null!;

    public ZelqResult Init()
    {
        gameObject.SetActive(true);
        image.transform.LocalPosition = image.transform.LocalScale = Vector3.Zero;
        // White also brings back the alpha that the last showing took to 0.
        image.Color = text.Color = Tint.White;
        return ZelqResult.Success;
    }

    public ZelqResult ShowReward(string spriteName, int count)
    {
        Init();
        image.Sprite = SpriteCacheHelper.Get(spriteName);
        text.Text = $"+{count}";
        // The pop and the pause take .9 seconds. Then the fade of 1 second and the rise of 2 start
        // together, so the rise ends unseen.
        Tween.Sequence().LinkTo(this)
            .Append(Tween.Scale(image.transform, 1.1f, .3f))
            .Append(Tween.Scale(image.transform, 1, .3f))
            .Wait(.3f)
            .Append(Tween.Alpha(image, 0, 1))
            .Join(Tween.Alpha(text, 0, 1))
            .Join(Tween.MoveAnchoredY(image.Rect, 80, 2));
        return ZelqResult.Success;
    }

    [Template(nameof(BandChestRewardHolder))]
    static GameObject Build()
    {
        var holder = GameObject.Rect("Gain").Add<BandChestRewardHolder>();
        holder.image = holder.Icon(BandChestLook.Lantern);
        // The label is a child of the icon, so it scales and rises with it; only its alpha needs a
        // tween of its own.
        holder.text = holder.image.Label("", new(28, Pal.White), 100).InkOutlined().At(0, -40);
        return holder.gameObject;
    }
}
