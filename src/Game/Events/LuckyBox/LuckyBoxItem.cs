/*
 * Builds and plays one gift box. Build lays out body, lid, glow, reward root and touch area and
 * gives the animator its three clips; the popup then makes the box appear, sets its skin and, once
 * it is open, has ShowChosenRewards fill it with pooled icons. The list spawnedDrawers holds the
 * icons on loan until ClearRewardIcons gives them back, which PlayAppear and ShowChosenRewards
 * both do first.
 */
namespace Orbolo.LuckyBox;

/// <summary>One gift box on the shelves.</summary>
public class LuckyBoxItem : Component
{
    const float Size = 176, SingleItemScale = 1.4f, MultiItemScale = .85f, MultiItemOffset = 36;
    const float RewardPopDuration = .3f, RewardPopOvershoot = 1.5f, ChosenEmphasisScale = 1.25f;

    [Bound] internal CustomButton btn = null!;
    [Bound] internal Animator animator = null!;
    [Bound] internal Image bodyImage = null!, lidImage = null!;
    [Bound] internal GameObject effect = null!;
    [Bound] internal RectTransform rewardIconRoot = null!;

    readonly List<RewardDrawer> spawnedDrawers = [];

    public void SetSkin(int stage)
    {
        bodyImage.Sprite = Sprites.Get($"luckybox_body{stage}");
        lidImage.Sprite = Sprites.Get($"luckybox_lid{stage}");
    }

    public void SetInteractable(bool isInteractable) => btn.Interactable = isInteractable;

    public void SetGrayscale(bool isGrey)
    {
        bodyImage.Material = lidImage.Material = isGrey ? Assets.Load<Material>("GrayscaleUI") : null;
        effect.SetActive(!isGrey);
    }

    public void PlayAppear()
    {
        ClearRewardIcons();
        animator.Play("appear");
    }

    public void PlayPopOut() => animator.Play("out");

    public void PlayAutoOpen() => animator.Play("out02");

    /// <summary>
    /// FindAll makes a new list, so a caller may keep using it after the box is cleared.
    /// </summary>
    public List<RewardDrawer> GetActiveDrawers() => spawnedDrawers.FindAll(drawer => drawer != null && drawer.gameObject.ActiveInHierarchy);

    public void ShowChosenRewards(IReadOnlyList<RewardInfo> rewards, bool useGlow = false, bool emphasize = false)
    {
        ClearRewardIcons();
        // A null result counts as no rewards. Scale and layout go by the resolved list, not by the
        // input.
        var shown = CollectionRewardGate.Resolve(rewards) ?? [];
        var scale = shown.Count > 1 ? MultiItemScale : SingleItemScale;
        foreach (var (index, reward) in shown.Index())
        {
            // One icon sits in the centre, two at x -36 and 36, three at (0, 36), (-36, -36) and
            // (36, -36).
            var place = GetRewardAnchoredPos(index, shown.Count);
            if (PoolWrapper.GetItem<RewardDrawer>(RewardDrawer.PoolName, rewardIconRoot).Data.Live() is not { } drawer)
                continue;
            drawer.At(place.X, place.Y).Scaled(scale).DrawNewReward(reward, useGlow);
            // The icon stays at the enlarged size: a single one ends at 1.4 * 1.25 = 1.75.
            if (emphasize)
                Tween.Scale(drawer, 0, scale * ChosenEmphasisScale, RewardPopDuration).Ease(Ease.OutBack, RewardPopOvershoot);
            spawnedDrawers.Add(drawer);
        }
    }

    internal static LuckyBoxItem Build(Component parent, int index)
    {
        var box = parent.Rect($"Box {index + 1}", Size, Size).Add<LuckyBoxItem>();
        box.effect = box.Halo(230, Pal.Mint with { A = .45f }).gameObject;
        var gift = box.Rect("Gift", Size, Size);
        gift.Add<CanvasGroup>();
        box.bodyImage = gift.Icon("luckybox_body1", Size).Named("Body");
        box.lidImage = gift.Icon("luckybox_lid1", Size).Named("Lid");
        // Rewards and Touch hang on the box, not on Gift, so the clips that fade Gift out leave
        // them alone.
        box.rewardIconRoot = box.Rect("Rewards");
        box.btn = box.Rect("Touch", Size, Size).Add<Image>().Tinted(Tint.Clear).Add<CustomButtonNoTween>();
        box.btn.Look = ControlLook.None;
        // Boxes pop in one after the other: the first waits .02 s, the ninth .26 s.
        var wait = .02f + index * .03f;
        box.animator = box.Add<Animator>()
            .State("appear", new Clip(wait + .3f).Part("Gift").Alpha((0, 1f)).Scale((0, 0f), (wait, 0f), (wait + .3f, 1f, Ease.OutBack))
                .Part("Lid").MoveY((0, 0f)))
            .State("out", Opening(swell: 1.3f))
            .State("out02", Opening(swell: 1.05f));
        return box;

        static Clip Opening(float swell) =>
            new Clip(.35f).Part("Gift").Scale((0, 1f), (.1f, .88f), (.35f, swell)).Alpha((.18f, 1f), (.35f, 0f))
                .Part("Lid").MoveY((.1f, 0f), (.35f, 70f));
    }

    /// <summary>Three stand in a triangle, others in a row.</summary>
    static Vector2 GetRewardAnchoredPos(int index, int total) =>
        MultiItemOffset * (total != 3 ? new Vector2(2 * index - total + 1, 0) : index == 0 ? new(0, 1) : new(2 * index - 3, -1));

    void ClearRewardIcons()
    {
        foreach (var drawer in spawnedDrawers.Where(static drawer => drawer != null))
        {
            // A tween still running would go on scaling the icon for its next user, so it is
            // stopped and the scale set back to 1 before the return.
            Tweens.Kill(drawer.transform);
            PoolWrapper.Abandon(drawer.Scaled(1).gameObject);
        }
        spawnedDrawers.Clear();
    }
}
