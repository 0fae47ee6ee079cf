/*
 * Plays an endless loop that grows, holds and shrinks one head after another. OnCreate stores each
 * head's scale, OnEnable starts the loop through Play, and OnDisable ends it. Twice in each turn
 * the loop raises an event with the times still ahead, which the match guide uses to fit its card
 * in.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

/// <summary>Shows the guardians on the banner, one at a time. Each stands for its slot.</summary>
public sealed class AncientPulseBannerIdle : Component
{
    const int StageLayer = AncientPulseGuardian.StageLayer;

    static readonly int FinalStageStateHash = Animator.Hash(AncientPulseGuardian.StageState(StepCount));

    [Bound] internal RectTransform[] characters = null!;

    Vector3[] homeScales = [];
    Animator?[] animators = [];
    Tween loop;

    /// <summary>Gets the index, the seconds until it begins to hide, and those that the hiding takes.</summary>
    public event Action<int, float, float>? CharacterShown;

    /// <summary>Gets the index, and the seconds until it begins to hide.</summary>
    public event Action<int, float>? CharacterGrown;

    public void Play()
    {
        loop.Kill();
        // No scales are known before OnCreate has run, and there is nothing to play then.
        if (homeScales.Length == 0)
            return;
        var show = BannerIdleShowDuration;
        var hold = BannerIdleHoldDuration;
        var hide = BannerIdleHideDuration;
        loop = Tween.Sequence().LinkTo(this).Loops(-1);
        foreach (var (index, character) in characters.Index())
        {
            // Done at once, outside the loop: a loop that was cut off halfway may have left a head
            // visible and partly grown.
            Hide(character);
            // The time until hiding includes the growing: with 0.3 s to grow and 2 s to hold,
            // CharacterShown says 2.3 and CharacterGrown says 2.
            loop.Call(() => Show(index, show + hold, hide))
                .Append(Tween.Scale(character, Vector3.Zero, homeScales[index], show).Ease(BannerIdleShowEase))
                .Call(() => CharacterGrown?.Invoke(index, hold))
                .Wait(hold)
                .Append(Tween.Scale(character, 0, hide).Ease(BannerIdleHideEase))
                .Call(() => Hide(character));
        }
    }

    internal static AncientPulseBannerIdle Build(Component parent)
    {
        var idle = parent.Rect("Guardians", 0, 0).Add<AncientPulseBannerIdle>();
        // A head's index is its slot's index too, and the events pass it on as such.
        idle.characters = [.. Enumerable.Range(0, Define.SlotCount).Select(index =>
        {
            var character = idle.Rect("Guardian", 0, 0).At(0, 9);
            AncientPulseGuardian.AddMotion(character, character, dropHeight: 60, out _).Icon($"pulse_head_{index}", 92);
            return character;
        })];
        return idle;
    }

    protected override void OnCreate()
    {
        // Read before Play first shrinks the heads to zero; later, the loop would take zero for
        // their full size.
        homeScales = [.. characters.Select(static character => character.LocalScale)];
        animators = [.. characters.Select(static character => character.Get<Animator>())];
    }

    protected override void OnEnable() => Play();

    protected override void OnDisable() => loop.Kill();

    static void Hide(RectTransform character) => character.Off().Scaled(0);

    void Show(int index, float untilHide, float hide)
    {
        characters[index].gameObject.SetActive(true);
        animators[index].Live()?.Play(FinalStageStateHash, 0, StageLayer);
        CharacterShown?.Invoke(index, untilHide, hide);
    }
}
