/*
 * JsonValue's constructor picks the kind; JSON's null is a null reference instead.
 */
namespace Vorn;

public enum JsonKind
{
    None,
    Int,
    Long,
    Double,
    Bool,
    Text,
    Array,
    Object,
}
