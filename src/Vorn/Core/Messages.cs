using System.Globalization;
using System.Reflection;

namespace Vorn;

/// <summary>Calls methods of components by name. Each name is looked up only once for each class.</summary>
internal static class Messages
{
    /// <summary>
    /// A class's methods of one name: the one without and the one with a parameter. Null where there is none.
    /// </summary>
    sealed record Receiver(Call? Plain, Call? WithArg)
    {
        internal void Hear(Component c, object? arg)
        {
            if (WithArg is null || (arg is null && Plain is not null))
                Plain!.Invoke(c, arg);
            else
                WithArg.Invoke(c, arg);
        }
    }

    static readonly Dictionary<Type, Dictionary<string, Receiver?>> tables = [];

    internal static bool Send(Node node, string method, object? arg, bool required)
    {
        if (!node.IsLive || string.IsNullOrEmpty(method))
            return false;

        bool heard = false;
        for (int i = 0; i < node.ComponentCount; i++)
        {
            var c = node.ComponentAt(i);
            if (Find(c.GetType(), method) is not { } receiver)
                continue;

            heard = true;
            try
            {
                receiver.Hear(c, arg);
            }
            catch (Exception e)
            {
                Report.Failure(e, c);
            }
        }
        if (!heard && required)
            Report.Error($"{node.Path} has no component with a method {method}");
        return heard;
    }

    static Receiver? Find(Type type, string method)
    {
        if (!tables.TryGetValue(type, out var table))
        {
            table = [];
            tables[type] = table;
        }
        if (!table.TryGetValue(method, out var receiver))
        {
            receiver = Bind(type, method);
            table[method] = receiver;
        }
        return receiver;
    }

    static Receiver? Bind(Type type, string name)
    {
        Call? plain = null;
        Call? withArg = null;
        // Methods of derived classes are listed first, so a method wins over one of a base class that it hides.
        foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public))
        {
            if (method.Name != name || method.ContainsGenericParameters || method.DeclaringType == typeof(object))
                continue;

            var parameters = method.GetParameters();
            if (parameters.Length == 0)
                plain ??= Call.To(method, typeof(Plain<>), type);
            else if (parameters.Length == 1 && !parameters[0].ParameterType.IsByRef)
                withArg ??= Call.To(method, typeof(WithArg<,>), type, parameters[0].ParameterType);
        }
        return plain is null && withArg is null ? null : new Receiver(plain, withArg);
    }

    /// <summary>
    /// A method that is ready to be called. A typed delegate takes a tenth of the time of a call by reflection.
    /// </summary>
    abstract class Call
    {
        internal abstract void Invoke(Component c, object? arg);

        internal static Call To(MethodInfo method, Type kind, params Type[] types) =>
            method.ReturnType == typeof(void)
                ? (Call)Activator.CreateInstance(kind.MakeGenericType(types), method)!
                : new WithResult(method);
    }

    sealed class Plain<T>(MethodInfo method) : Call
        where T : Component
    {
        readonly Action<T> call = method.CreateDelegate<Action<T>>();

        internal override void Invoke(Component c, object? arg) => call((T)c);
    }

    sealed class WithArg<T, TArg>(MethodInfo method) : Call
        where T : Component
    {
        readonly Action<T, TArg?> call = method.CreateDelegate<Action<T, TArg?>>();

        internal override void Invoke(Component c, object? arg) =>
            call((T)c, arg is TArg fits ? fits : (TArg?)Fit(arg, typeof(TArg)));
    }

    /// <summary>For methods that return something; the result is ignored.</summary>
    sealed class WithResult(MethodInfo method) : Call
    {
        readonly MethodInvoker call = MethodInvoker.Create(method);
        readonly Type? argType = method.GetParameters() is [var only] ? only.ParameterType : null;

        internal override void Invoke(Component c, object? arg)
        {
            if (argType is null)
                call.Invoke(c);
            else
                call.Invoke(c, Fit(arg, argType));
        }
    }

    /// <summary>
    /// Converts an argument to the type that the method wants. Object trees and clips carry texts; the method may want
    /// a number, a flag or an enum value.
    /// </summary>
    static object? Fit(object? arg, Type type)
    {
        if (arg is null)
            return type.IsValueType ? Activator.CreateInstance(type) : null;
        if (type.IsInstanceOfType(arg))
            return arg;
        if (type == typeof(string))
            return Convert.ToString(arg, CultureInfo.InvariantCulture);
        if (type.IsEnum)
            return arg is string name ? Enum.Parse(type, name) : Enum.ToObject(type, arg);
        if (type == typeof(bool) && arg is string flag)
            return flag is "1" or "true" or "True";
        return Convert.ChangeType(arg, type, CultureInfo.InvariantCulture);
    }
}
