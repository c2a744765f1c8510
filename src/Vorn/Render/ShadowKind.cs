/*
 * Lists the choices for shadows; None, being zero, is the default.
 */
namespace Vorn;

public enum ShadowKind
{
    None,
    Hard,
    Soft,
}
