/*
 * Shows the reward multiplier of a hard level and explains it in a bubble. SetData must run first,
 * as it picks the multiplier, the colours and the level data that the bubble later reads.
 * OnClickTag opens the bubble, either from a tap or from TryShowBubbleForcedAsync, which does so
 * once per player by means of a stored flag.
 */
namespace Orbolo;

/// <summary>The "x3" or "x5" beside the title of a hard level. A tap tells what it multiplies.</summary>
public class DoubleTagHandler : Component
{
    public const string TemplateName = "DoubleTag";
    const string FirstTimeKey = "DidShowBubbleFirstTime";

    [Bound] internal Image tagImage = null!;
    [Bound] internal Label multiplierText = null!;
    [Bound] internal CustomButton infoButton = null!;
    [Bound] internal Transform bubbleRoot = null!;
    [Bound] internal DoubleTagBubble infoBubble = null!;
    [Bound(Optional = true)] internal Canvas? canvas;

    int multiplier = 1, levelNumber;
    /// <summary>
    /// Lets the forced showing know that a tap has already opened the bubble during its wait.
    /// </summary>
    bool sawBubble;
    GameMode gameMode;

    public static bool DidShowBubbleFirstTime
    {
        get => PlayerPrefsHelper.GetBool(FirstTimeKey);
        set => PlayerPrefsHelper.SetBool(FirstTimeKey, value);
    }

    /// <summary>
    /// Paired with the removal in OnDisable, so that switching the tag off and on doesn't leave two
    /// handlers, which would open the bubble twice for a tap.
    /// </summary>
    protected override void OnEnable() => infoButton.Clicked.Add(OnClickTag);
    protected override void OnDisable() => infoButton.Clicked.Remove(OnClickTag);

    public ZelqResult SetData(int difficulty, GameMode mode, int level)
    {
        if (difficulty < 1)
        {
            gameObject.SetActive(false);
            return ZelqResult.Success;
        }
        gameMode = mode;
        levelNumber = level;
        tagImage.TrySprite(difficulty == 1 ? "obj_tag_red" : "obj_tag_blue");
        multiplierText.Material = (difficulty == 1 ? Tone.Red : Tone.Blue).Letters();
        // Difficulty 1 gives a red x3 and 2 a blue x5. A value above 2 also gets the blue look,
        // but with x1.
        multiplier = difficulty switch { 1 => 3, 2 => 5, _ => 1 };
        multiplierText.Text = $"x{multiplier}";
        Get<Animator>()!.Play("on");
        return ZelqResult.Success;
    }

    public void SetSortingOrder(int order)
    {
        // The canvas is optional, and without one the order is ignored. The tag goes two steps
        // above the given order: 10 gives 12.
        if (canvas != null)
            canvas.Order = order + 2;
    }

    /// <summary>The first tag that the player ever sees explains itself.</summary>
    public Task<ZelqResult> TryShowBubbleForcedAsync() => Quietly.Run(async () =>
    {
        if (!gameObject.ActiveSelf || DidShowBubbleFirstTime)
            return;
        // The "on" clip takes 0.6 seconds, so the tag has come to rest before the bubble opens.
        await Wait.Seconds(1.1f, Alive);
        if (!sawBubble)
            OnClickTag();
        // The flag is also set when the player tapped during the wait, since the explanation has
        // then been seen.
        DidShowBubbleFirstTime = true;
    });

    public void OnClickTag()
    {
        infoBubble.FixedString = multiplierText.Text;
        var message = LocalizedStringFormatter.Format("Level rewards for events will be multiplied by {0}!", multiplier);
        infoBubble.ShowWithData(bubbleRoot.Position, inverseY: true, message, data: new DoubleTagBubble.Param(gameMode, levelNumber));
        HapticHelper.TryPlayHaptic(HapticType.Light);
        sawBubble = true;
    }

    [Template(TemplateName)]
    static GameObject Build()
    {
        var tag = GameObject.Rect(TemplateName).rect.Sized(112, 112).Add<DoubleTagHandler>();
        tag.tagImage = tag.Icon("obj_tag_red", 112).Named("Tag");
        tag.multiplierText = tag.tagImage.Label("", new(42, Pal.White, Outline: Tone.Red), 96);
        tag.infoButton = tag.TapArea("Multiplier", 112, 112);
        tag.bubbleRoot = tag.Rect("Bubble place", 0, 0).At(0, -56);
        tag.infoBubble = Templates.Create(nameof(DoubleTagBubble), tag.transform, active: false)!.Get<DoubleTagBubble>()!;
        tag.Add<Animator>().State("on", new Clip(.6f).Part("Tag").Scale((0, 0), (.3f, 0), (.6f, 1, Ease.OutBack))
            .Angle((.3f, 50), (.6f, 12, Ease.OutBack)));
        return tag.gameObject;
    }
}
