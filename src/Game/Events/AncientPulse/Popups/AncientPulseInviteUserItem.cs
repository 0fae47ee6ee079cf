/*
 * Shows one candidate's picture and name with an accept and a reject button. The popup creates it
 * from the template, then calls Bind with a seed, a profile and two callbacks; a tap hands the row
 * itself back, and the popup reads Seed from it. PlayRemoveAsync only plays the animation, and the
 * caller destroys the object afterwards.
 */
namespace Orbolo.AncientPulse.UI;

using static AncientPulseConfig;

/// <summary>One candidate in the list of the invite popup.</summary>
public sealed class AncientPulseInviteUserItem : Component
{
    const float Width = 588, Height = 103;

    [Bound] internal ProfileCard profile = null!;
    [Bound] internal Label nicknameText = null!;
    [Bound] internal CustomButton btnAccept = null!, btnReject = null!;

    /// <summary>
    /// Null until Bind, and a tap without a callback does nothing.
    /// </summary>
    Action<AncientPulseInviteUserItem>? onAccept, onReject;

    public int Seed { get; set; }

    public Transform AcceptAnchor => btnAccept.transform;

    public void Bind(
        int seed, DummyProfile candidate, Action<AncientPulseInviteUserItem>? accept, Action<AncientPulseInviteUserItem>? reject)
    {
        Seed = seed;
        onAccept = accept;
        onReject = reject;
        profile.Show(nicknameText, candidate);
    }

    /// <summary>It shrinks away, and the rows below close up.</summary>
    public async Task PlayRemoveAsync()
    {
        var element = gameObject.GetOrAdd<LayoutElement>();
        // The collapse has to start from the height the row has now, or the list would jump. The
        // template sets a preferred height of 103; the measured size serves when there is none.
        var height = element.PreferredHeight > 0 ? element.PreferredHeight : gameObject.rect.Size.Y;
        var collapse = Tween.Value(height, 0, InviteRejectCollapseDuration, value => element.PreferredHeight = value);
        // Scaling doesn't free the row's place in the list, so the height is run down as well,
        // starting a little later.
        await Tween.Sequence().LinkTo(this)
            .Insert(0, Tween.Scale(transform, 0, InviteRejectScaleDuration).Ease(InviteRejectEase))
            .Insert(InviteRejectCollapseDelay, collapse.Ease(TransitionEase))
            .Await(Alive);
    }

    [Template(nameof(AncientPulseInviteUserItem))]
    static GameObject Build()
    {
        var item = GameObject.Rect(nameof(AncientPulseInviteUserItem)).rect.Sized(Width, Height).Add<AncientPulseInviteUserItem>();
        item.Add<LayoutElement>().PreferredHeight = Height;
        item.Card(Width, Height);
        item.profile = item.PlayerPicture(74).At(-236, 2);
        item.nicknameText = item.Label("", new(28, Pal.Ink), 220).At(-70, 2).Aligned(TextAlign.Left);
        item.btnReject = item.RoundButton("close", Tone.Red, 60).At(84, 2).Named("Reject").OnClick(item.OnClickReject);
        item.btnAccept = item.Button("Accept", Tone.Green, 152, 68).At(204, 2).OnClick(item.OnClickAccept);
        return item.gameObject;
    }

    void OnClickAccept() => onAccept?.Invoke(this);

    void OnClickReject() => onReject?.Invoke(this);
}
