namespace ZelqModule.Gondrel;

/// <summary>Hides the pages below it and makes them known to the page manager for as long as it lives.</summary>
public class PageParent : Component
{
    PageHandler[] pages = [];

    protected override void OnCreate()
    {
        pages = [.. AllInChildren<PageHandler>(includeInactive: true)];
        foreach (var page in pages)
        {
            page.Hide();
            PageManager.Add(page.gameObject.Name, page);
        }
    }

    protected override void OnDestroy()
    {
        foreach (var page in pages)
            PageManager.Remove(page.gameObject.Name);
    }
}
