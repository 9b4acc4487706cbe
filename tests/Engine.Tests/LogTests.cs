/*
 * Swaps the error stream for a writer that throws and checks that Log.Print lets neither exception
 * out.
 */
using System.Text;

namespace Engine.Tests;

public class LogTests
{
    [TestCase(typeof(IOException), Description = "the terminal was closed, or the disk is full")]
    [TestCase(typeof(UnauthorizedAccessException), Description = "the program was started without a log")]
    public void A_log_that_cant_be_written_stops_nothing(Type fault)
    {
        var usualLog = Console.Error;
        // Console.Error belongs to the whole process, so the finally puts the usual one back even
        // if the assertion fails.
        Console.SetError(new UnwritableLog((Exception)Activator.CreateInstance(fault)!));
        try { Assert.That(() => Log.Print("", "Listening"), Throws.Nothing); }
        finally { Console.SetError(usualLog); }
    }

    sealed class UnwritableLog(Exception error) : TextWriter
    {
        public override Encoding Encoding => Encoding.UTF8;
        public override void WriteLine(string? value) => throw error;
    }
}
