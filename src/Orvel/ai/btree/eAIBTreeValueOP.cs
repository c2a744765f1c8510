/*
 * The values are indexes into the text tables of AIBTreeNodeUtils, so their order must match.
 */
namespace Orvel;

/// <summary>How conditions compare.</summary>
public enum eAIBTreeValueOP
{
    equals,
    not_equal,
    less,
    less_equal,
    greater,
    greater_equal,
}
