/*
 * Holds the banner's sub-panels, in an array that starts empty rather than null.
 */
namespace Orvel;

public partial class UIHUDCenterBanner : Component
{
    public UIHUDCenterBannerSubPanel[] arSub = [];
    public string sLastMsg = "";
}
