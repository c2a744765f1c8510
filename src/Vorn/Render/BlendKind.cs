/*
 * Lists the blend modes; None is zero, hence the default.
 */
namespace Vorn;

public enum BlendKind
{
    None,
    Alpha,
    Add,
    Multiply,
    Premultiplied,
}
