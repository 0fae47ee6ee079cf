/*
 * Raises the tutorial's targets by giving them sorting components, or by changing those they have.
 * SetupTutorialTargetObjects takes the interface or the board route by par.type, and
 * SetupTopLayerObjects raises the message and the hint. Changes are noted in the lists: added
 * components to be destroyed, existing ones with their old values. OnClickClose calls PutBack,
 * which works through these lists, so a new kind of change needs an entry there too.
 */
namespace Orbolo;

// Lifts what the tutorial is about above the curtain, and puts it back.
partial class PlayTutorialPopup
{
    const int BASE_SORTING_ORDER = 30000, INGAME_SORTING_ORDER = 1000, TopOrder = 31000;
    const string Layer = "Default";

    readonly List<Canvas> addedCanvases = [];
    readonly List<UiRaycaster> addedRaycasters = [];
    readonly List<Button> addedButtons = [], existingButtons = [];
    readonly List<SortingGroup> addedSortingGroups = [];
    readonly List<(SortingGroup Group, int Order)> modifiedGroups = [];
    readonly List<(Canvas Canvas, bool OverridesSorting, string Layer, int Order)> modifiedCanvases = [];

    public ZelqResult SetupTutorialTargetObjects() =>
        tutoTargetObjs is null ? ZelqResult.Success : par.type == TutorialType.UI ? SetupUITargetObjects() : SetupInGameTargetObjects();

    public ZelqResult SetupUITargetObjects()
    {
        for (var i = 0; i < tutoTargetObjs!.Length; i++)
        {
            if (tutoTargetObjs[i].Live() is not { } target)
                continue;
            // The index counts empty slots too: with the second of three targets gone, the others
            // get 30001 and 30003.
            Lift(target, BASE_SORTING_ORDER + 1 + i);
            AddRaycaster(target);
            var button = target.Get<Button>().Live();
            if (button != null)
                existingButtons.Add(button);
            else
            {
                button = target.Add<Button>();
                button.Look = ControlLook.None;
                addedButtons.Add(button);
            }
            // A button that was there before keeps its own handlers; this one joins them, and
            // PutBack removes only this one.
            button.Clicked.Add(OnClickTargetObject);
        }
        return ZelqResult.Success;
    }

    public ZelqResult SetupInGameTargetObjects()
    {
        for (var i = 0; i < tutoTargetObjs!.Length; i++)
            if (tutoTargetObjs[i].Live() is { } target
                && (target.transform is RectTransform ? SetupInGameUIObject(target) : SetupInGameWorldObject(target, i)).HasError())
                return ZelqResult.Failure;
        return ZelqResult.Success;
    }

    public ZelqResult SetupInGameUIObject(GameObject target)
    {
        // Unlike the interface route, this adds no raycaster and no button, so nothing here leads
        // a tap to OnClickTargetObject.
        Lift(target, INGAME_SORTING_ORDER);
        return ZelqResult.Success;
    }

    public ZelqResult SetupInGameWorldObject(GameObject target, int index)
    {
        var group = target.Get<SortingGroup>().Live();
        if (group == null)
            addedSortingGroups.Add(group = target.Add<SortingGroup>());
        else
            modifiedGroups.Add((group, group.Order));
        // Three targets sorted by index get 1002, 1001 and 1000, the first in front; without the
        // flag they all share 1000.
        group.Order = INGAME_SORTING_ORDER + (par.isUseDepthSortByIndex ? tutoTargetObjs!.Length - index - 1 : 0);
        return ZelqResult.Success;
    }

    /// <summary>The message and the hint lie above everything that is lifted.</summary>
    public ZelqResult SetupTopLayerObjects()
    {
        SetOverrideSortingOrder(tapToContinue);
        SetOverrideSortingOrder(messageBox);
        return ZelqResult.Success;
    }

    public void SetOverrideSortingOrder(GameObject? target)
    {
        if (target == null)
            return;
        Lift(target, TopOrder);
        AddRaycaster(target);
    }

    void Lift(GameObject target, int order)
    {
        var canvas = target.Get<Canvas>().Live();
        // Old values are noted before the lines below overwrite them. A canvas made here needs
        // none, as it is destroyed whole.
        if (canvas == null)
            addedCanvases.Add(canvas = target.Add<Canvas>());
        else
            modifiedCanvases.Add((canvas, canvas.OverridesSorting, canvas.SortingLayer, canvas.Order));
        canvas.OverridesSorting = true;
        canvas.SortingLayer = Layer;
        canvas.Order = order;
    }

    void AddRaycaster(GameObject target)
    {
        // Only an added one is listed, so a target's own raycaster outlives the tutorial.
        if (target.Get<UiRaycaster>() == null)
            addedRaycasters.Add(target.Add<UiRaycaster>());
    }

    /// <summary>
    /// Each list is emptied after use, so a second call changes nothing. Targets may have been
    /// destroyed in the meantime, hence the checks before old values are written back.
    /// </summary>
    void PutBack()
    {
        DestroyAll(addedRaycasters);
        DestroyAll(addedCanvases);
        DestroyAll(addedButtons);
        DestroyAll(addedSortingGroups);
        foreach (var button in existingButtons)
            button.Live()?.Clicked.Remove(OnClickTargetObject);
        existingButtons.Clear();
        foreach (var (canvas, overridesSorting, layer, order) in modifiedCanvases)
            if (canvas != null)
            {
                canvas.OverridesSorting = overridesSorting;
                canvas.SortingLayer = layer;
                canvas.Order = order;
            }
        modifiedCanvases.Clear();
        foreach (var (group, order) in modifiedGroups)
            if (group != null)
                group.Order = order;
        modifiedGroups.Clear();
    }

    static void DestroyAll<T>(List<T> added) where T : Component
    {
        foreach (var component in added)
            EngineObject.Destroy(component);
        added.Clear();
    }
}
