/*
 * Run starts this same program as a child that counts upwards and saves, kills it after up to a
 * tenth of a second, then opens the folder itself and compares the count found with the last one
 * the child told. All rounds share one folder, so the count goes on from round to round.
 */
using System.Diagnostics;

namespace Lanting;

/// <summary>Ends a saving process a hundred times at any moment. The next start must find its last save or the one before.</summary>
static class KillBench
{
    const int Kills = 100;

    public static void Run()
    {
        string folder = Directory.CreateTempSubdirectory("lanting-kills").FullName;
        int lost = 0, last = 0;
        for (int i = 0; i < Kills; i++)
        {
            using Process saver = Process.Start(new ProcessStartInfo("dotnet", [typeof(KillBench).Assembly.Location, "save-until-killed", folder]) { RedirectStandardOutput = true })!;
            // Blocks until the child has finished one save, so its slow start does not use up the
            // random delay.
            int asked = int.Parse(saver.StandardOutput.ReadLine()!);
            Task<string> rest = saver.StandardOutput.ReadToEndAsync();
            Thread.Sleep(Random.Shared.Next(100));
            saver.Kill();
            // If "42", "43" and a torn "4" arrive, told[^2] gives 43. With fewer than two lines,
            // the first number read counts.
            string[] told = rest.Result.Split('\n', StringSplitOptions.RemoveEmptyEntries);
            // Its last line may be torn itself.
            int finished = told.Length > 1 ? int.Parse(told[^2]) : asked;

            using HeadlessHost host = new(new HostOptions { DataFolder = folder });
            int found = StorageController.GameRoot.Get("count", 0);
            // More than finished is fine: a save can stand before its number is told.
            if (found < finished || found < last || StorageController.TakeNews() != null) lost++;
            last = found;
        }
        Directory.Delete(folder, true);
        Console.WriteLine($"{Kills} kills, {last} saves: {lost} times a save was lost");
    }

    /// <summary>Tells each save once its file stands.</summary>
    public static void SaveUntilKilled(string folder)
    {
        using HeadlessHost host = new(new HostOptions { DataFolder = folder });
        StorageController.GameRoot.Set("ballast", Enumerable.Range(0, 20_000).ToList());
        while (true)
        {
            int count = StorageController.GameRoot.Get("count", 0) + 1;
            StorageController.GameRoot.Set("count", count);
            StorageController.Save();
            // Finish must come before the number is told, or the parent would expect a save that
            // is still being written.
            StorageController.Finish();
            Console.WriteLine(count);
        }
    }
}
