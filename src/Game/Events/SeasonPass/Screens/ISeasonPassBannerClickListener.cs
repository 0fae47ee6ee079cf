/*
 * Lets a screen react to a tap on the season pass banner.
 */
namespace Orbolo;

public interface ISeasonPassBannerClickListener { ZelqResult OnClickSeasonPassBanner(); }
