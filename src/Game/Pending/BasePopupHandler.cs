/*
 * Base for popups, with an escape hook that does nothing unless overridden.
 */
namespace Orbolo;

public class BasePopupHandler : Component
{
    public virtual void OnClickEscape()
    {
    }
}
