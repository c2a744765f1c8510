/*
 * Turns command-line arguments into options, starts the server with them and blocks the calling
 * thread until Ctrl+C or SIGTERM asks for the end. Run wraps Serve and turns a NoServerException
 * into exit code 1, while other exceptions pass through. Serve itself returns 2 for arguments it
 * refuses and 0 after a requested end. Nothing listens until all arguments have been accepted.
 */
using System.Net;

namespace Orvel.StandIn;

/// <summary>Runs the server as a program of its own, until it is asked to end.</summary>
public static class StandInProgram
{
    /// <summary>Arguments: --tables FOLDER --port N --data FILE --patches FOLDER --fault TEXT.</summary>
    /// <param name="content">The packed content, with the server's tables and the number of the link's cipher.</param>
    public static int Run(string[] args, string content)
    {
        try
        {
            return Serve(args, content);
        }
        catch (NoServerException reason)
        {
            Terminal.WriteError(reason.Message);
            return 1;
        }
    }

    static int Serve(string[] args, string content)
    {
        // Arguments are read as pairs of name and value, so an odd count leaves the last one
        // alone: "--port 8000 --data" reports "--data".
        if (args.Length % 2 != 0)
        {
            Terminal.WriteError($"{args[^1]} needs a value");
            return 2;
        }

        var options = new StandInOptions();
        // Loaded before the arguments are read, so that --tables replaces these.
        string tables = Path.Combine(content, "standin");
        if (Directory.Exists(tables))
            options.Tables = Tables.Load(tables);
        for (int i = 0; i + 1 < args.Length; i += 2)
            switch (args[i])
            {
                case "--tables":
                    options.Tables = Tables.Load(args[i + 1]);
                    break;
                case "--port":
                    // The highest port is refused because the game server takes the next one:
                    // 65534 still works, with 65535 for the game. Without --port both stay 0, and
                    // free ports are taken.
                    if (!int.TryParse(args[i + 1], out int port) || port is < 1 or >= IPEndPoint.MaxPort)
                    {
                        Terminal.WriteError(
                            $"--port takes a number from 1 to {IPEndPoint.MaxPort - 1}, not {args[i + 1]}"
                        );
                        return 2;
                    }
                    options.Port = port;
                    options.GamePort = port + 1; // fixed too, so that clients find the server again after a restart
                    break;
                case "--data":
                    options.DataFile = args[i + 1];
                    break;
                case "--patches":
                    options.Patches = args[i + 1];
                    break;
                case "--fault":
                    options.Faults = args[i + 1];
                    try
                    {
                        // Only checks the text, on an object that is then dropped. The server
                        // parses it again when it starts, where a FormatException would get past
                        // the catch in Run.
                        new Faults().Set(options.Faults);
                    }
                    catch (FormatException wrong)
                    {
                        Terminal.WriteError($"--fault: {wrong.Message}");
                        return 2;
                    }
                    break;
                default:
                    Terminal.WriteError($"unknown argument {args[i]}");
                    return 2;
            }

        string settings = Path.Combine(content, "install.json");
        var values = File.Exists(settings) ? JsonValue.Parse(File.ReadAllText(settings)) : null;
        if (values != null && values.Has("link_number"))
            options.LinkNumber = Pike.ParseNumber(values.Member("link_number")?.Text ?? "");

        // Disposed last when this method returns, which saves the world and closes the links.
        using var server = StandInServer.Start(options);
        Terminal.Write(server.GateUrl);
        using var end = new ManualResetEventSlim();
        Console.CancelKeyPress += (_, e) =>
        {
            // Without this the process would end right after the handler, before the server is
            // disposed and saves.
            e.Cancel = true;
            end.Set();
        };
        using var terminated = System.Runtime.InteropServices.PosixSignalRegistration.Create(
            System.Runtime.InteropServices.PosixSignal.SIGTERM,
            signal =>
            {
                signal.Cancel = true;
                end.Set();
            }
        );
        end.Wait();
        return 0;
    }
}
