/*
 * Draws the gamepad's cursor and the guide line at the foot of the screen on a canvas of its own.
 * BuildOverlay has to run before the first frame is read and leaves all parts hidden.
 * UpdateOverlay then runs late in each frame, once mode, buttons and cursor position are settled,
 * and shows what fits them. ShowGuide rewrites the line only when something it depends on has
 * changed.
 */
using ZelqModule.QNConsent;

namespace Orbolo;

// The cursor, and the line that tells what the buttons do.
partial class GamepadInput
{
    const int OverlayOrder = 32760, OrderOverDialogs = Dialogs.Order + 1;
    const int CursorPixels = 32;
    const float WhiteRadius = 11, BlackRadius = 14;

    static readonly Tint HeldCursor = Tint.Bytes(255, 235, 4);

    Canvas overlay = null!;
    RectTransform cursor = null!;
    Image cursorImage = null!;
    Label guide = null!;

    /// <summary>Without it nobody could read the guide over the lobby's tabs. In a level it would hide the boosters.</summary>
    RoundBox guideGround = null!;

    void BuildOverlay()
    {
        overlay = GameObject.Rect("GamepadOverlay", transform).Add<Canvas>();
        overlay.Mode = CanvasMode.Overlay;

        cursor = GameObject.Rect("GamepadCursor", overlay.transform).rect;
        cursor.SizeDelta = new(CursorPixels);
        cursorImage = cursor.Add<Image>();
        cursorImage.IsRaycastTarget = false;
        cursorImage.Sprite = new("GamepadCursor", PaintCursor());
        cursor.gameObject.SetActive(false);

        guideGround = GameObject.Rect("GamepadGuideGround", overlay.transform).Add<RoundBox>();
        guideGround.Radius = 17;
        guideGround.Color = Pal.LagoonDark with { A = .85f };
        guideGround.IsRaycastTarget = false;
        guideGround.At(0, 32, ChildAlign.LowerCentre).Off();

        guide = CreateText(overlay.transform, "", 19);
        var place = guide.gameObject.rect;
        place.AnchorMin = place.AnchorMax = place.Pivot = new(0.5f, 0);
        place.AnchoredPosition = new(0, 8);
        place.SizeDelta = new(690, 48);
        guide.gameObject.SetActive(false);
    }

    static Texture PaintCursor()
    {
        var pixels = new uint[CursorPixels * CursorPixels];
        var centre = new Vector2((CursorPixels - 1) / 2f);
        for (var i = 0; i < pixels.Length; i++)
        {
            // Index 500 is column 20 of row 15, about 4.5 from the centre at (15.5, 15.5), hence
            // white. From 11 to 14 follows the black ring, and the pixels beyond are transparent.
            var distance = Vector2.Distance(new(i % CursorPixels, i / CursorPixels), centre);
            pixels[i] = distance <= WhiteRadius ? 0xFFFFFFFF : distance <= BlackRadius ? 0xFF000000 : 0;
        }
        return Texture.OfColours("GamepadCursor", CursorPixels, CursorPixels, pixels);
    }

    void UpdateOverlay()
    {
        overlay.Order = DialogWindow.IsOpen ? OrderOverDialogs : OverlayOrder;
        cursor.gameObject.SetActive(IsCursorMode);
        if (IsCursorMode)
        {
            // A blocked gamepad keeps its cursor on the screen, but its buttons were cancelled
            // before this, so the cursor goes back to white and full size.
            var isHeld = (buttons.Held & GamepadButtons.Confirm) != 0;
            cursor.Position = new(cursorPosition, 0);
            cursor.LocalScale = new(isHeld ? 0.85f : 1);
            cursorImage.Color = isHeld ? HeldCursor : Tint.White;
        }
        guide.gameObject.SetActive(active);
        guideGround.gameObject.SetActive(IsCursorMode);
        if (active)
            ShowGuide();
    }

    void ShowGuide()
    {
        var isItemArmed = context is PlaySceneHandler { GamepadHasItem: true };
        // Holds all that the text is made from; the vendor id stands for the button names.
        // Anything new that the text depends on must join it, or the old line would stay.
        var next = (cursorMode, isItemArmed, vendorId, LocalizationHelper.GetLanguage());
        if (next == shownGuide)
            return;
        shownGuide = next;
        guide.Text = cursorMode
            ? $"L Stick  |  {ConfirmLabel}: {GetText("Select")}  |  {BackLabel}: {GetText("Back")}"
            : $"L Stick: {GetText("Aim")}  |  {ConfirmLabel}: {GetText("Shoot")}  |  {BackLabel}: "
                + $"{GetText(isItemArmed ? "Cancel" : "Switch")}";
        // Measured after the new text is set. It leaves 16 units on either side, and the height of
        // 34 is twice the corner radius, which makes the ends half circles.
        guideGround.Sized(guide.PreferredWidth + 32, 34);
    }

    /// <summary>What the guide was written for, so that it isn't written anew in every frame.</summary>
    (bool, bool, int, SystemLanguage) shownGuide = (false, false, -1, default);
}
