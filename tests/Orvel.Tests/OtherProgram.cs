using System.Diagnostics;

namespace Orvel.Tests;

/// <summary>Runs a program that a test needs, but never waits for it without end.</summary>
static class OtherProgram
{
    /// <summary>Returns the exit code and the output. Standard error comes last, if the caller redirects it.</summary>
    internal static (int Code, string Said) Run(ProcessStartInfo order, TimeSpan atMost)
    {
        order.RedirectStandardOutput = true;
        using Process program = Process.Start(order)!;
        Task<string> errors = order.RedirectStandardError
            ? program.StandardError.ReadToEndAsync()
            : Task.FromResult("");
        Task<string[]> said = Task.WhenAll(program.StandardOutput.ReadToEndAsync(), errors);
        if (!said.Wait(atMost))
        {
            program.Kill(entireProcessTree: true);
            // Processes that the program has left behind may keep the pipes open.
            string last = said.Wait(TimeSpan.FromSeconds(5)) ? string.Concat(said.Result) : "";
            Assert.Fail($"{order.FileName} {string.Join(' ', order.ArgumentList)} still ran after {atMost}. {last}");
        }

        program.WaitForExit();
        return (program.ExitCode, string.Concat(said.Result));
    }
}
