/*
 * Sorts kinds of nodes by their number ranges, and turns comparison operators from stored text
 * into enum values, back into text, and into results.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>Helpers for kinds of nodes and for comparisons.</summary>
[NotForScripts]
public static class AIBTreeNodeUtils
{
    /// <summary>
    /// The order here and in display must match eAIBTreeValueOP, because indexes are cast to it and
    /// back: "leq" is at index 3, which is less_equal.
    /// </summary>
    static readonly string[] texts = ["eq", "neq", "l", "leq", "g", "geq"];
    static readonly string[] display = ["等于", "不等", "小于", "小于等于", "大于", "大于等于"];

    /// <summary>
    /// The begin mark counts as inside and the end mark does not, so this covers 100 to 198.
    /// </summary>
    public static bool IsExecuteType(eAIBTreeNodeType kind) =>
        kind is >= eAIBTreeNodeType.execute_begin and < eAIBTreeNodeType.exectute_end;

    public static bool IsConditionType(eAIBTreeNodeType kind) =>
        kind is >= eAIBTreeNodeType.condition_begin and < eAIBTreeNodeType.condition_end;

    public static bool IsDecoratorType(eAIBTreeNodeType kind) =>
        kind is >= eAIBTreeNodeType.decorator_begin and < eAIBTreeNodeType.decorator_end;

    /// <summary>Whether nodes of this kind pick among their children by weight.</summary>
    public static bool IsRandomizeParent(eAIBTreeNodeType kind) => kind == eAIBTreeNodeType.random_select;

    /// <summary>
    /// Tells an unknown text from "eq"; String2ValueOP turns both into equals.
    /// </summary>
    internal static bool IsValueOP(string text) => Array.IndexOf(texts, text) >= 0;

    /// <summary>An unknown text stands for <see cref="eAIBTreeValueOP.equals"/>.</summary>
    public static eAIBTreeValueOP String2ValueOP(string text) =>
        (eAIBTreeValueOP)Math.Max(Array.IndexOf(texts, text), 0);

    /// <summary>
    /// The uint cast also catches negative values, which give "eq".
    /// </summary>
    public static string ValueOP2String(eAIBTreeValueOP op) => (uint)op < texts.Length ? texts[(int)op] : texts[0];

    public static string ValueOP2StringForDisplay(eAIBTreeValueOP op) =>
        (uint)op < display.Length ? display[(int)op] : display[0];

    /// <summary>
    /// Compares floats exactly, without tolerance. An undefined operator gives false.
    /// </summary>
    public static bool ValueOPDoCompare(float a, eAIBTreeValueOP op, float b) =>
        op switch
        {
            eAIBTreeValueOP.equals => a == b,
            eAIBTreeValueOP.not_equal => a != b,
            eAIBTreeValueOP.less => a < b,
            eAIBTreeValueOP.less_equal => a <= b,
            eAIBTreeValueOP.greater => a > b,
            eAIBTreeValueOP.greater_equal => a >= b,
            _ => false,
        };
}
