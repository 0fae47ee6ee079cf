/*
 * Explains the album in four steps, the last of which is left out in a round without an emblem.
 * OnWillEnter takes the hold on the lobby's popups and sets the grade before the base class
 * enters, so that the base finds the filtered list of animated steps. OnDestroy gives the hold
 * back.
 */
namespace Orbolo;

/// <summary>Explains the album. While it is there, the lobby's popups wait.</summary>
public class CollectionTutorialPopup : SequentialTutorialPopup
{
    static readonly EventLook Look = new("Collection", KeyColour.Sky, "scene_meadow", "icon_badgepack_blue");

    [Bound] internal Button tapButton = null!;
    [Bound] internal Image[] emblems = null!;

    /// <summary>The step about the emblem.</summary>
    [Bound] internal GameObject profileBar = null!;

    AnimateTargetInfo[]? allAnimateTargets;
    CollectionEmblemView[]? emblemViews;
    IDisposable? popupDeferral;

    public override bool HandleEscapeKey => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        // Entering again keeps the first hold, so the single Dispose in OnDestroy is enough.
        popupDeferral ??= Scene.BeginCollectionTutorial();
        SetEmblemGrade(CollectionEmblem.ForRound(CollectionManager.Data.round));
        return base.OnWillEnter(param);
    }

    public void SetEmblemGrade(CollectionEmblemGrade grade)
    {
        var hasEmblem = grade != CollectionEmblemGrade.None;
        profileBar.SetActive(hasEmblem);
        // The full list is kept from the first call, so a later grade with an emblem brings the
        // last step back.
        allAnimateTargets ??= animateTargetInfos;
        animateTargetInfos = Array.FindAll(allAnimateTargets, info => hasEmblem || info.target.gameObject != profileBar);
        emblemViews ??= Array.ConvertAll(emblems, static place => CollectionEmblemView.CreateCompact(place.transform));
        foreach (var view in emblemViews)
        {
            view.SetGrade(grade);
            view.ShowStill();
        }
    }

    protected override void OnDestroy()
    {
        popupDeferral?.Dispose();
        base.OnDestroy();
    }

    [Template(nameof(CollectionTutorialPopup))]
    static GameObject Build() => EventFrame.Help<CollectionTutorialPopup>(Look,
        [
            new("icon_badgepack_orange", "Win badge packs in events and rewards!"),
            new("img_collection_set", "Complete sets to get rewards!"),
            new("icon_coin000_l", "Complete all sets to get the Grand Prize!"),
            new(null, "Show off your emblem on your profile!"),
        ],
        (popup, help) =>
        {
            var last = help.Steps[^1];
            popup.profileBar = last.Root.gameObject;
            popup.emblems = [last.Plate.Blank("Emblem", 176, 176)];
            popup.tapButton = help.TakeClose().OnClick(popup.OnClickClose);
            // The arrow to the last step comes and goes with it.
            var arrow = help.PopsIn[help.PopsIn.IndexOf(last.Root) - 1];
            // The arrow stood just before the last step in this list. As a child of that step it
            // now appears with it and mustn't pop in by itself.
            help.PopsIn.Remove(arrow);
            arrow.SetParent(last.Root);
        });
}
