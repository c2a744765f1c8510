/*
 * Emits, for a delegate type, a method that pushes its arguments onto the Lua stack and runs a Lua
 * function. Create looks up the code for the type, compiles it on first use and binds it to the
 * given function. The emitted code follows the order that LuaCall demands: Begin, a Push for each
 * parameter, then one Run or RunForResult.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Vorn.Lua;

/// <summary>Makes delegates that call a Lua function.</summary>
static class CallbackBinder
{
    static readonly MethodInfo push = typeof(LuaCall).GetMethod(
        nameof(LuaCall.Push),
        BindingFlags.Instance | BindingFlags.NonPublic
    )!;
    static readonly Dictionary<Type, DynamicMethod> codes = [];

    public static Delegate Create(LuaFunction function, Type type)
    {
        if (!codes.TryGetValue(type, out var code))
        {
            code = Compile(type);
            codes[type] = code;
        }
        // The function is bound as the method's first argument, so one compiled method serves all
        // functions of that delegate type.
        return code.CreateDelegate(type, function);
    }

    static DynamicMethod Compile(Type type)
    {
        var invoke = type.GetMethod("Invoke")!;
        var parameters = invoke.GetParameters();
        if (!MemberBinder.CanPass(invoke) || Array.Exists(parameters, p => p.ParameterType.IsByRef))
            throw new ScriptFault($"a function cannot become a {ScriptClass.NameOf(type)}");

        // The last argument skips visibility checks; without it the code could not call the
        // internal Push.
        var code = new DynamicMethod(
            type.Name,
            invoke.ReturnType,
            [typeof(LuaFunction), .. parameters.Select(p => p.ParameterType)],
            true
        );
        var il = code.GetILGenerator();
        var call = il.DeclareLocal(typeof(LuaCall));
        il.Emit(OpCodes.Ldarg_0);
        il.Emit(OpCodes.Call, typeof(LuaFunction).GetMethod(nameof(LuaFunction.Begin))!);
        il.Emit(OpCodes.Stloc, call);
        for (int i = 0; i < parameters.Length; i++)
        {
            // Loads the address, not a copy: Push raises the count inside the struct, and the
            // final call reads it.
            il.Emit(OpCodes.Ldloca, call);
            // Argument 0 is the LuaFunction, so an Action of int and string has its int at 1 and
            // its string at 2.
            il.Emit(OpCodes.Ldarg, i + 1);
            il.Emit(OpCodes.Call, push.MakeGenericMethod(parameters[i].ParameterType));
        }
        il.Emit(OpCodes.Ldloca, call);
        il.Emit(
            OpCodes.Call,
            invoke.ReturnType == typeof(void)
                ? typeof(LuaCall).GetMethod(nameof(LuaCall.Run))!
                : typeof(LuaCall)
                    .GetMethods()
                    .First(m => m is { Name: nameof(LuaCall.RunForResult), IsGenericMethod: true })
                    .MakeGenericMethod(invoke.ReturnType)
        );
        il.Emit(OpCodes.Ret);
        return code;
    }
}
