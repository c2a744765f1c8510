namespace Vorn.Lua;

/// <summary>The kinds of Lua values, with Lua's own numbers.</summary>
enum LuaKind
{
    None = -1,
    Nil,
    Boolean,
    LightUserdata,
    Number,
    String,
    Table,
    Function,
    Userdata,
    Thread,
}
