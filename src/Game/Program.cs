namespace Lanting;

public static class Program
{
    public static void Main() => WindowHost.Run(new HostOptions(), () => { });
}
