using System.Reflection.Emit;
using static Vorn.Lua.Native;

namespace Vorn.Lua;

/// <summary>Lua functions where C# wants a delegate.</summary>
public sealed unsafe partial class LuaHost
{
    /// <summary>One delegate for each function and type, so that one can be taken off a list again. It keeps its function, and so the address, alive.</summary>
    readonly Dictionary<(nint Function, Type Type), WeakReference<Delegate>> callbacks = [];

    internal Delegate Callback(nint l, int i, Type type)
    {
        var key = (lua_topointer(l, i), type);
        if (callbacks.TryGetValue(key, out var known) && known.TryGetTarget(out var callback)) return callback;
        lua_pushvalue(l, i);
        callback = CallbackBinder.Create((LuaFunction)TakeRef(l), type);
        callbacks[key] = new(callback);
        return callback;
    }

    void ForgetCallbacks()
    {
        foreach (var (key, callback) in callbacks)
            if (!callback.TryGetTarget(out _)) callbacks.Remove(key);
    }
}

/// <summary>Makes delegates that call a Lua function.</summary>
static class CallbackBinder
{
    static readonly Dictionary<Type, DynamicMethod> codes = [];

    public static Delegate Create(LuaFunction function, Type type)
    {
        if (!codes.TryGetValue(type, out var code)) codes[type] = code = Compile(type);
        return code.CreateDelegate(type, function);
    }

    static DynamicMethod Compile(Type type)
    {
        var invoke = type.GetMethod("Invoke")!;
        var parameters = invoke.GetParameters();
        if (!MemberBinder.CanPass(invoke) || Array.Exists(parameters, p => p.ParameterType.IsByRef))
            throw new ScriptFault($"a function cannot become a {ScriptClass.NameOf(type)}");

        var code = new DynamicMethod(type.Name, invoke.ReturnType, [typeof(LuaFunction), .. parameters.Select(p => p.ParameterType)], true);
        var il = code.GetILGenerator();
        var call = il.DeclareLocal(typeof(LuaCall));
        il.Emit(OpCodes.Ldarg_0);
        il.Emit(OpCodes.Call, typeof(LuaFunction).GetMethod(nameof(LuaFunction.Begin))!);
        il.Emit(OpCodes.Stloc, call);
        for (int i = 0; i < parameters.Length; i++)
        {
            il.Emit(OpCodes.Ldloca, call);
            il.Emit(OpCodes.Ldarg, i + 1);
            il.Emit(OpCodes.Call, typeof(LuaCall).GetMethod(nameof(LuaCall.Push), System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!
                .MakeGenericMethod(parameters[i].ParameterType));
        }
        il.Emit(OpCodes.Ldloca, call);
        il.Emit(OpCodes.Call, invoke.ReturnType == typeof(void)
            ? typeof(LuaCall).GetMethod(nameof(LuaCall.Run))!
            : typeof(LuaCall).GetMethods().First(m => m is { Name: nameof(LuaCall.First), IsGenericMethod: true }).MakeGenericMethod(invoke.ReturnType));
        il.Emit(OpCodes.Ret);
        return code;
    }
}
