namespace Orbolo;

// Badge packs, which tell what is in them, and the emblems of a season.
public partial class RewardDrawer
{
    const string PackInfoIconName = "PackInfoIcon";
    const float PackInfoIconSize = 30, PackInfoIconInset = -20, SmallestScale = .01f;

    Button? packInfoButton;
    Image? packInfoIcon;
    CollectionEmblemView? collectionEmblem;

    /// <summary>A tap on a badge pack then opens the popup that explains packs.</summary>
    public ZelqResult EnablePackInfo(bool enabled)
    {
        if (itemImage == null)
            return ZelqResult.Success;
        itemImage.Get<CollectionPackTooltip>().Live()?.Bind(itemImage, null);
        var isOn = enabled && CollectionPackItem.IsPack(ItemId);
        if (isOn && packInfoButton == null)
            MakePackInfo(itemImage);

        if (packInfoButton != null)
        {
            packInfoButton.Clicked.Remove(OnClickPackInfo);
            if (isOn)
                packInfoButton.Clicked.Add(OnClickPackInfo);
            packInfoButton.Enabled = isOn;
        }
        if (packInfoIcon != null)
        {
            packInfoIcon.gameObject.SetActive(isOn);
            packInfoIcon.transform.LocalScale = Vector3.One / Vector3.Max(Vector3.Abs(itemImage.transform.LocalScale), new(SmallestScale));
        }
        itemImage.IsRaycastTarget = isOn;
        return ZelqResult.Success;
    }

    public bool ContainsPackInfoPoint(Vector2 screenPoint, Camera? camera) =>
        packInfoButton.Live() is { IsActiveAndEnabled: true } && CanvasPoint.Contains(itemImage!.Rect, screenPoint);

    void OnClickPackInfo() => CollectionPackInfoPopup.Show();

    void MakePackInfo(Image image)
    {
        packInfoButton = image.Get<Button>().Live() ?? image.Add<CustomButtonNoTransition>();
        packInfoButton.Look = ControlLook.None;
        packInfoIcon = image.transform.FindChild(PackInfoIconName).Live()?.Get<Image>().Live()
            ?? image.Rect(PackInfoIconName, PackInfoIconSize, PackInfoIconSize).Add<Image>();
        packInfoIcon.Sprite = SpriteCacheHelper.Get("btn_info");
        packInfoIcon.IsRaycastTarget = true;
        packInfoIcon.At(PackInfoIconInset, PackInfoIconInset, ChildAlign.UpperRight);
    }

    /// <summary>A pack has a tooltip unless it stands in one, flies, or lies in a chest.</summary>
    void RefreshPackTooltip()
    {
        if (itemImage == null)
            return;
        var hasTooltip = CollectionPackItem.IsPack(ItemId) && GetInParents<IRewardStage>(includeInactive: true).Live() is null;
        if (hasTooltip)
            itemImage.gameObject.GetOrAdd<CollectionPackTooltip>().Bind(itemImage, ItemId);
        else
            itemImage.Get<CollectionPackTooltip>().Live()?.Bind(itemImage, null);
    }

    void DrawEmblemArt()
    {
        if (itemImage == null || !CollectionEmblemItem.TryParse(ItemId, out var grade))
            return;
        if (collectionEmblem == null)
            collectionEmblem = CollectionEmblemView.CreateCompact(itemImage.transform);
        collectionEmblem.gameObject.SetActive(true);
        collectionEmblem.SetGrade(grade);
        collectionEmblem.PlayIdle();
        itemImage.Enabled = false;
    }

    void ResetEmblemArt()
    {
        collectionEmblem.Live()?.gameObject.SetActive(false);
        itemImage.Live()?.Enabled = true;
    }
}

/// <summary>
/// Presents the reward cells below it, so that a badge pack there has no tooltip of its own: a chest, a flight, a tooltip.
/// </summary>
public interface IRewardStage;
