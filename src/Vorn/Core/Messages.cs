using System.Globalization;
using System.Reflection;

namespace Vorn;

/// <summary>Calls methods of components by name. Each class gets its table at first use.</summary>
internal static class Messages
{
    /// <summary>The methods of one name: without and with a parameter.</summary>
    struct Receiver
    {
        public MethodInvoker? Plain, WithArg;
        public Type ArgType;
    }

    static readonly Dictionary<Type, Dictionary<string, Receiver>> tables = [];

    internal static bool Send(Node node, string method, object? arg, bool required)
    {
        if (!node.IsLive || string.IsNullOrEmpty(method)) return false;
        bool heard = false;
        for (int i = 0; i < node.ComponentCount; i++)
        {
            var c = node.ComponentAt(i);
            if (!TableOf(c.GetType()).TryGetValue(method, out var receiver)) continue;
            heard = true;
            try { Call(c, receiver, arg); }
            catch (Exception e) { Report.Failure(e, c); }
        }
        if (!heard && required) Report.Error($"{node.Path} has no component with a method {method}");
        return heard;
    }

    static void Call(Component c, in Receiver receiver, object? arg)
    {
        if (receiver.WithArg is null || arg is null && receiver.Plain is not null) receiver.Plain!.Invoke(c);
        else receiver.WithArg.Invoke(c, Fit(arg, receiver.ArgType));
    }

    /// <summary>Object trees and clips carry texts; the method may want a number, a flag or a name of an enumeration.</summary>
    static object? Fit(object? arg, Type type)
    {
        if (arg is null || type.IsInstanceOfType(arg)) return arg;
        if (type == typeof(string)) return Convert.ToString(arg, CultureInfo.InvariantCulture);
        if (type.IsEnum) return arg is string name ? Enum.Parse(type, name) : Enum.ToObject(type, arg);
        if (type == typeof(bool) && arg is string flag) return flag is "1" or "true" or "True";
        return Convert.ChangeType(arg, type, CultureInfo.InvariantCulture);
    }

    static Dictionary<string, Receiver> TableOf(Type type)
    {
        if (tables.TryGetValue(type, out var table)) return table;
        table = [];
        foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public))
        {
            if (method.DeclaringType == typeof(object) || method.ContainsGenericParameters) continue;
            var parameters = method.GetParameters();
            if (parameters.Length > 1 || parameters.Length == 1 && parameters[0].ParameterType.IsByRef) continue;
            table.TryGetValue(method.Name, out var receiver);
            // Methods of derived classes come first; a hidden one of a base class does not replace them.
            if (parameters.Length == 0) receiver.Plain ??= MethodInvoker.Create(method);
            else if (receiver.WithArg is null)
            {
                receiver.WithArg = MethodInvoker.Create(method);
                receiver.ArgType = parameters[0].ParameterType;
            }
            table[method.Name] = receiver;
        }
        return tables[type] = table;
    }
}
