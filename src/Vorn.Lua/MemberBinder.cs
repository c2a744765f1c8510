using System.Reflection;
using System.Reflection.Emit;

namespace Vorn.Lua;

/// <summary>
/// Compiles members into calls that read their arguments straight from the Lua stack. Out parameters are no arguments
/// but further results; missing arguments take the parameter's default.
/// </summary>
static class MemberBinder
{
    /// <summary>
    /// Methods with more arguments are bound like those with a varying number; Guard.lua has the same limit.
    /// </summary>
    const int MostFixed = 12;

    static readonly MethodInfo push = Operation(nameof(Values.Push));
    static readonly MethodInfo read = Operation(nameof(Values.Read));
    static readonly MethodInfo rest = Operation(nameof(Values.Rest));
    static readonly MethodInfo self = Operation(nameof(Values.Self));
    static readonly MethodInfo selfBox = Operation(nameof(Values.SelfBox));
    static readonly MethodInfo isMissing = Operation(nameof(Values.IsMissing));
    static readonly MethodInfo borrow = typeof(ListLoan).GetMethod(nameof(ListLoan.Borrow))!;
    static readonly MethodInfo giveBack = typeof(ListLoan).GetMethod(nameof(ListLoan.Return))!;

    /// <summary>
    /// The compiled code of each member. The flag is true for code that writes a field. Classes share the code of
    /// inherited members.
    /// </summary>
    static readonly Dictionary<(MemberInfo, bool), Func<LuaHost, nint, int>> codes = [];

    static MethodInfo Operation(string name) => typeof(Values).GetMethod(name)!;

    /// <summary>Whether values of this type can cross the border at all.</summary>
    public static bool CanPass(Type type) =>
        !type.IsByRefLike && !type.IsPointer && !type.IsFunctionPointer && !type.ContainsGenericParameters;

    public static bool CanPass(MethodBase method) =>
        method.GetParameters().All(p => CanPass(GivenAs(p)))
        && (method is not MethodInfo { ReturnType: var result } || (!result.IsByRef && CanPass(result)))
        && !method.IsDefined(typeof(NotForScriptsAttribute));

    /// <summary>
    /// The type that a script gives for a parameter: a text or an array where the method reads a span.
    /// </summary>
    public static Type GivenAs(ParameterInfo parameter)
    {
        var type = parameter.ParameterType;
        if (type.IsByRef)
            return type.GetElementType()!;
        if (type == typeof(ReadOnlySpan<char>))
            return typeof(string);

        bool isSpan = type.IsGenericType && type.GetGenericTypeDefinition() == typeof(ReadOnlySpan<>);
        return isSpan ? type.GetGenericArguments()[0].MakeArrayType() : type;
    }

    public static BoundCall Reader(FieldInfo field, string name) =>
        Compile(
            name,
            (field, false),
            field.IsStatic ? 0 : 1,
            !field.IsStatic,
            il =>
            {
                LoadBorder(il);
                if (!field.IsStatic)
                    LoadSelf(il, field.DeclaringType!);
                il.Emit(field.IsStatic ? OpCodes.Ldsfld : OpCodes.Ldfld, field);
                Push(il, field.FieldType);
                Return(il, 1);
            }
        );

    public static BoundCall Writer(FieldInfo field, string name) =>
        Compile(
            name,
            (field, true),
            field.IsStatic ? 1 : 2,
            !field.IsStatic,
            il =>
            {
                if (!field.IsStatic)
                    LoadSelf(il, field.DeclaringType!);
                Read(il, field.FieldType, field.IsStatic ? 1 : 2);
                il.Emit(field.IsStatic ? OpCodes.Stsfld : OpCodes.Stfld, field);
                Return(il, 0);
            }
        );

    public static BoundCall Reader(PropertyInfo property, string name) => Method(property.GetMethod!, name);

    public static BoundCall Writer(PropertyInfo property, string name) => Method(property.SetMethod!, name);

    public static BoundCall Method(MethodBase method, string name, bool several = false)
    {
        var parameters = method.GetParameters();
        bool onObject = !method.IsStatic && !method.IsConstructor;
        int arguments = parameters.Count(p => !p.IsOut) + (onObject ? 1 : 0);
        bool hasMoreResults = Array.Exists(parameters, p => p.ParameterType.IsByRef && !p.IsIn);
        if (several || arguments > MostFixed || hasMoreResults || Array.Exists(parameters, IsRest))
            arguments = BoundCall.Several;
        return Compile(name, (method, false), arguments, onObject, il => Call(il, method, parameters, onObject));
    }

    /// <summary>Whether it is a params array, which takes all further arguments.</summary>
    public static bool IsRest(ParameterInfo parameter) => parameter.IsDefined(typeof(ParamArrayAttribute));

    static BoundCall Compile(
        string name,
        (MemberInfo, bool) member,
        int arguments,
        bool onObject,
        Action<ILGenerator> body
    )
    {
        if (codes.TryGetValue(member, out var known))
            return new BoundCall(name, arguments, onObject, known);

        // The last argument lets the code use public members of a class that is not public. It also means that
        // CreateDelegate compiles the code at once.
        var code = new DynamicMethod(name, typeof(int), [typeof(LuaHost), typeof(nint)], true);
        body(code.GetILGenerator());
        var compiled = code.CreateDelegate<Func<LuaHost, nint, int>>();
        codes[member] = compiled;
        return new BoundCall(name, arguments, onObject, compiled);
    }

    static void Call(ILGenerator il, MethodBase method, ParameterInfo[] parameters, bool onObject)
    {
        var result = method is MethodInfo info ? info.ReturnType : method.DeclaringType!;
        if (result != typeof(void))
            LoadBorder(il);
        if (onObject)
            LoadSelf(il, method.DeclaringType!);

        int at = onObject ? 2 : 1;
        var results = new List<LocalBuilder>();
        var loans = new List<LocalBuilder>();
        foreach (var parameter in parameters)
        {
            var type = parameter.ParameterType;
            if (!IsRest(parameter) && ListKind.For(type) != null)
            {
                loans.Add(BorrowList(il, type, at++));
                continue;
            }
            if (!type.IsByRef)
            {
                ReadArgument(il, parameter, at++);
                continue;
            }
            var local = il.DeclareLocal(type.GetElementType()!);
            if (!parameter.IsOut)
            {
                Read(il, local.LocalType, at++);
                il.Emit(OpCodes.Stloc, local);
            }
            if (!parameter.IsIn)
                results.Add(local);
            il.Emit(OpCodes.Ldloca, local);
        }

        if (method is ConstructorInfo constructor)
            il.Emit(OpCodes.Newobj, constructor);
        else if (method.IsVirtual && !method.DeclaringType!.IsValueType)
            il.Emit(OpCodes.Callvirt, (MethodInfo)method);
        else
        {
            // Through a pointer: a plain call would be inlined into this code, and take the compiler several times as
            // long.
            il.Emit(OpCodes.Ldftn, (MethodInfo)method);
            il.EmitCalli(
                OpCodes.Calli,
                method.CallingConvention,
                result,
                [.. parameters.Select(p => p.ParameterType)],
                null
            );
        }
        foreach (var loan in loans)
        {
            LoadBorder(il);
            il.Emit(OpCodes.Ldloc, loan);
            il.Emit(OpCodes.Call, giveBack);
        }
        if (result != typeof(void))
            Push(il, result);
        foreach (var local in results)
        {
            LoadBorder(il);
            il.Emit(OpCodes.Ldloc, local);
            Push(il, local.LocalType);
        }
        Return(il, results.Count + (result == typeof(void) ? 0 : 1));
    }

    static LocalBuilder BorrowList(ILGenerator il, Type type, int at)
    {
        var loan = il.DeclareLocal(typeof(ListLoan));
        LoadBorder(il);
        il.Emit(OpCodes.Ldc_I4, at);
        il.Emit(OpCodes.Ldloca, loan);
        il.Emit(OpCodes.Call, borrow.MakeGenericMethod(type));
        return loan;
    }

    static void ReadArgument(ILGenerator il, ParameterInfo parameter, int at)
    {
        var type = parameter.ParameterType;
        if (IsRest(parameter))
        {
            LoadBorder(il);
            il.Emit(OpCodes.Ldc_I4, at);
            il.Emit(OpCodes.Call, rest.MakeGenericMethod(type.GetElementType()!));
            return;
        }
        if (type.IsByRefLike)
        {
            var whole = GivenAs(parameter);
            Read(il, whole, at);
            il.Emit(OpCodes.Call, (whole == typeof(string) ? whole : type).GetMethod("op_Implicit", [whole])!);
            return;
        }
        if (!parameter.HasDefaultValue || (parameter.DefaultValue == null && !type.IsValueType))
        {
            Read(il, type, at);
            return;
        }
        System.Reflection.Emit.Label given = il.DefineLabel();
        System.Reflection.Emit.Label done = il.DefineLabel();
        il.Emit(OpCodes.Ldarg_1);
        il.Emit(OpCodes.Ldc_I4, at);
        il.Emit(OpCodes.Call, isMissing);
        il.Emit(OpCodes.Brfalse, given);
        LoadDefault(il, type, parameter.DefaultValue);
        il.Emit(OpCodes.Br, done);
        il.MarkLabel(given);
        Read(il, type, at);
        il.MarkLabel(done);
    }

    static void LoadDefault(ILGenerator il, Type type, object? value)
    {
        if (value != null && Nullable.GetUnderlyingType(type) is { } inner)
        {
            LoadDefault(il, inner, value);
            il.Emit(OpCodes.Newobj, type.GetConstructor([inner])!);
        }
        else if (value is string text)
            il.Emit(OpCodes.Ldstr, text);
        else if (value is float f)
            il.Emit(OpCodes.Ldc_R4, f);
        else if (value is double d)
            il.Emit(OpCodes.Ldc_R8, d);
        else if (value is long or ulong || (value is Enum && HasLongValues(type)))
            il.Emit(OpCodes.Ldc_I8, unchecked(value is ulong big ? (long)big : Convert.ToInt64(value)));
        else if (value != null && (type.IsPrimitive || type.IsEnum))
            il.Emit(OpCodes.Ldc_I4, unchecked((int)Convert.ToInt64(value)));
        else
        {
            var empty = il.DeclareLocal(type); // the zero value of a struct
            il.Emit(OpCodes.Ldloca, empty);
            il.Emit(OpCodes.Initobj, type);
            il.Emit(OpCodes.Ldloc, empty);
        }
    }

    static bool HasLongValues(Type enumeration) => Type.GetTypeCode(enumeration) is TypeCode.Int64 or TypeCode.UInt64;

    // ---- Pieces of code. Most operations of Values take the host and the Lua state before their other arguments.

    static void LoadBorder(ILGenerator il)
    {
        il.Emit(OpCodes.Ldarg_0);
        il.Emit(OpCodes.Ldarg_1);
    }

    static void LoadSelf(ILGenerator il, Type type)
    {
        LoadBorder(il);
        il.Emit(OpCodes.Call, (type.IsValueType ? selfBox : self).MakeGenericMethod(type));
        if (type.IsValueType)
            il.Emit(OpCodes.Unbox, type); // the address inside the box, so that methods change the value there
    }

    static void Read(ILGenerator il, Type type, int at)
    {
        LoadBorder(il);
        il.Emit(OpCodes.Ldc_I4, at);
        il.Emit(OpCodes.Call, read.MakeGenericMethod(Plain(type)));
    }

    static void Push(ILGenerator il, Type type) => il.Emit(OpCodes.Call, push.MakeGenericMethod(Plain(type)));

    /// <summary>
    /// The type as which a value is passed: for an enumeration its number type, else the type itself.
    /// </summary>
    static Type Plain(Type type) => type.IsEnum ? Enum.GetUnderlyingType(type) : type;

    static void Return(ILGenerator il, int results)
    {
        il.Emit(OpCodes.Ldc_I4, results);
        il.Emit(OpCodes.Ret);
    }
}
