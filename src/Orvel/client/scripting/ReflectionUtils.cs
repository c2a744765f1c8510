/*
 * Finds a member by name through reflection, then calls, reads or writes it for a script. The
 * Object methods start from the runtime class of an instance; the Type methods take a class and
 * reach its static members. Both leave the search to Methods or Field, which climb from the class
 * through its bases, and the access to Call, Read or Write. Values that go into a member are first
 * converted by the Lua environment of ScriptMgr.
 */
using System.Collections;
using System.Reflection;
using Vorn.Lua;

namespace Orvel;

/// <summary>
/// Lets scripts reach members by name, private ones too. The class must be one that scripts know by a name, and members
/// with a <see cref="NotForScriptsAttribute"/> stay closed.
/// </summary>
public static class ReflectionUtils
{
    /// <summary>
    /// Names neither Instance nor Static, and reflection finds nothing without one of them, so each
    /// use has to add the kind it wants.
    /// </summary>
    const BindingFlags Any = BindingFlags.Public | BindingFlags.NonPublic;
    const BindingFlags PublicOnly = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static;

    public static Type? GetTypeByName(string sName) => LuaTypes.Find(sName);

    public static string TypeName(object? o) => o?.GetType().Name ?? "";

    /// <summary>
    /// A null object has no type to search, so the answer is false. Only public members count here,
    /// static ones included, while OjbectCallMember reaches instance methods of any visibility.
    /// </summary>
    public static bool ObjectHasMethod(object? o, string sName) => Methods(o?.GetType(), sName, PublicOnly).Count > 0;

    public static bool ObjectHasField(object? o, string sName) => Field(o?.GetType(), sName, PublicOnly) != null;

    public static object? OjbectCallMember(object? o, string sName, object? oParams) =>
        Call(o?.GetType(), o, sName, Any | BindingFlags.Instance, oParams);

    /// <summary>
    /// Null can mean a null object, a missing member or a member that holds null; ObjectHasField
    /// tells these apart for public members.
    /// </summary>
    public static object? ObjectGetMember(object? o, string sName) =>
        Read(Field(o?.GetType(), sName, Any | BindingFlags.Instance), o);

    public static void ObjectSetMember(object? o, string sName, object? v) =>
        Write(Field(o?.GetType(), sName, Any | BindingFlags.Instance), o, v);

    public static bool TypeHasStaticMethod(Type? type, string sName) =>
        Methods(type, sName, Any | BindingFlags.Static).Count > 0;

    public static bool TypeHasStaticField(Type? type, string sName) =>
        Field(type, sName, Any | BindingFlags.Static) != null;

    public static object? TypeStaticCall(Type? type, string sName, object? oParams) =>
        Call(type, null, sName, Any | BindingFlags.Static, oParams);

    public static object? TypeGetMember(Type? type, string sName) =>
        Read(Field(type, sName, Any | BindingFlags.Static), null);

    public static void TypeSetMember(Type? type, string sName, object? v) =>
        Write(Field(type, sName, Any | BindingFlags.Static), null, v);

    /// <summary>
    /// Turns an array, a list or a script's table into an array of arguments; anything else into an empty one.
    /// </summary>
    public static object?[] AutoConvertObjectArrayParams(object? oParams)
    {
        switch (oParams)
        {
            case IList list:
                // Copied into a new array, because Call converts the arguments in place and must
                // not change the caller's list.
                return [.. list.Cast<object?>()];
            case LuaTable table:
                object?[] all = new object?[table.Length];
                // Lua counts from 1: a table of length 3 is read at keys 1, 2 and 3 into indexes
                // 0, 1 and 2.
                for (int i = 0; i < all.Length; i++)
                    all[i] = table.Get(i + 1);
                return all;
            default:
                return [];
        }
    }

    static object? Call(Type? type, object? o, string sName, BindingFlags flags, object? oParams)
    {
        var methods = Methods(type, sName, flags);
        // A missing method is no error: the script gets null, just as from a method that returns
        // nothing.
        if (methods.Count == 0)
            return null;
        // Overloads are refused rather than chosen by argument. An overridden method does not
        // count twice, since Methods keeps one entry for it.
        if (methods.Count > 1)
            throw new AmbiguousMatchException($"{type!.Name} has {methods.Count} methods {sName}");

        object?[] args = AutoConvertObjectArrayParams(oParams);
        var parameters = methods[0].GetParameters();
        // Optional parameters count as well: a method with two parameters, one of them optional,
        // still needs two arguments.
        if (args.Length != parameters.Length)
            throw new ArgumentException($"{type!.Name}.{sName} takes {parameters.Length} arguments, not {args.Length}");

        // Scripts pass numbers as long or double, and Invoke would not narrow a long to an int
        // parameter by itself.
        for (int i = 0; i < args.Length; i++)
            args[i] = ScriptMgr.Instance.env.Fit(args[i], parameters[i].ParameterType);
        // With this flag an exception thrown inside the method reaches the caller as it is, not
        // inside a TargetInvocationException.
        return methods[0].Invoke(o, BindingFlags.DoNotWrapExceptions, null, args, null);
    }

    /// <summary>Does nothing if the member is missing or cannot be written.</summary>
    static void Write(MemberInfo? member, object? o, object? v)
    {
        if (member is FieldInfo field)
        {
            // Reflection throws on writing a constant, or a static readonly field of an
            // initialized class. Readonly fields of an instance are not held back here.
            bool isFixed = field.IsLiteral || (field.IsStatic && field.IsInitOnly);
            if (!isFixed)
                field.SetValue(o, ScriptMgr.Instance.env.Fit(v, field.FieldType));
        }
        else if (member is PropertyInfo { CanWrite: true } property)
        {
            // CanWrite is also true for a private setter, so such a property is written too.
            v = ScriptMgr.Instance.env.Fit(v, property.PropertyType);
            property.SetValue(o, v, BindingFlags.DoNotWrapExceptions, null, null, null);
        }
    }

    static object? Read(MemberInfo? member, object? o) =>
        member is PropertyInfo property
            ? property.GetValue(o, BindingFlags.DoNotWrapExceptions, null, null, null)
            : (member as FieldInfo)?.GetValue(o);

    /// <summary>The field or property of that name. Scripts need not know which of the two it is.</summary>
    static MemberInfo? Field(Type? type, string sName, BindingFlags flags)
    {
        // Each class is asked only for what it declares itself. Otherwise a named class would also
        // hand out members inherited from a base without a script name, and private fields of
        // bases would not be found at all.
        flags |= BindingFlags.DeclaredOnly;
        for (; type != null; type = type.BaseType)
        {
            // Skips only this class's own members; the climb goes on, so a named base above it
            // still counts.
            if (LuaTypes.NameOf(type) == null)
                continue;

            // The empty list of index types leaves out indexers, which could not be read or
            // written without an index.
            MemberInfo? found =
                (MemberInfo?)type.GetField(sName, flags) ?? type.GetProperty(sName, flags, null, null, [], null);
            if (found != null && !IsHidden(found))
                return found;
        }
        return null;
    }

    static List<MethodInfo> Methods(Type? type, string sName, BindingFlags flags)
    {
        var found = new List<MethodInfo>();
        for (; type != null; type = type.BaseType)
        {
            if (LuaTypes.NameOf(type) == null)
                continue;

            foreach (var method in type.GetMethods(flags | BindingFlags.DeclaredOnly))
            {
                // A generic method cannot be invoked until its type arguments are chosen, and
                // scripts have no way to give them here.
                if (method.Name != sName || method.IsGenericMethodDefinition || IsHidden(method))
                    continue;

                // An override and the method it overrides share one base definition. The climb
                // starts at the most derived class, so its version is kept: Run overridden once
                // gives one entry, but Run(int) and Run(string) give two.
                bool isOverridden = found.Exists(m => m.GetBaseDefinition() == method.GetBaseDefinition());
                if (!isOverridden)
                    found.Add(method);
            }
        }
        return found;
    }

    /// <summary>
    /// Whether scripts must not use the member. The mark on a property also covers its accessors and the field behind
    /// it.
    /// </summary>
    static bool IsHidden(MemberInfo member) =>
        IsMarked(member)
        || member
            .DeclaringType!.GetProperties(Any | BindingFlags.Instance | BindingFlags.Static)
            .Any(property => IsMarked(property) && Serves(member, property));

    /// <summary>
    /// C# names the field behind an automatic property with the property's name in angle brackets
    /// plus a suffix, so comparing the beginning is enough.
    /// </summary>
    static bool Serves(MemberInfo member, PropertyInfo property) =>
        member == property.GetMethod
        || member == property.SetMethod
        || member.Name.StartsWith($"<{property.Name}>", StringComparison.Ordinal);

    static bool IsMarked(MemberInfo member) => member.IsDefined(typeof(NotForScriptsAttribute));
}
