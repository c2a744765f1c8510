/*
 * Refers to the UIToggleGroup for its tabs, which is null until assigned.
 */
namespace Orvel;

public partial class UITabPage : Component
{
    public UIToggleGroup? tggTabs;
}
