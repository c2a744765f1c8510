/*
 * Tells LayoutGroup how to arrange children; Row is the default value.
 */
namespace Vorn;

public enum LayoutKind
{
    Row,
    Column,
    Grid,
}
