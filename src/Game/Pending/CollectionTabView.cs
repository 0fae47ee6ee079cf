/*
 * Gives the pager a blank tab that does nothing when it is entered or left.
 */
namespace Orbolo;

public class CollectionTabView : CustomUIBehaviour
{
    public void OnEnterTab(ScrollPage pager)
    {
    }

    public void OnExitTab()
    {
    }


    [Template("CollectionTab")]
    static GameObject BuildTab() => AbsentBanner.Blank<CollectionTabView>();
}
