namespace Orbolo;

/// <summary>
/// Below the ready popup there is room for the strip of one event. With a second one, as when a race is over and Blast Mine has
/// begun, the popup moves up and gets a little smaller.
/// </summary>
sealed class RoomForStrips : Component
{
    /// <summary>From the rush's tag down to a second strip, in a popup that stands in its usual place.</summary>
    const float Needed = 1413, MovesUp = 116;

    bool isCrowded;

    /// <summary>Holds the popup, and is as high as the screen. Its own size is nothing that the popup animates.</summary>
    [Bound] internal RectTransform stage = null!;

    /// <summary>Strips come and go when their service has answered.</summary>
    protected override void OnLateUpdate()
    {
        if (isCrowded == transform.Children.Count(static strip => strip.gameObject.ActiveSelf) > 1)
            return;
        isCrowded = !isCrowded;
        var scale = isCrowded ? Math.Min(stage.Size.Y / Needed, 1) : 1;
        stage.Scaled(scale).At(0, isCrowded ? MovesUp * scale : 0);
    }
}
