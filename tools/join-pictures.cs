#:project ../src/Platform/Platform.csproj

// Puts pictures of scenes side by side, to judge many at a glance:
//   dotnet run tools/join-pictures.cs -- ALL.png FIRST.png SECOND.png …

using SkiaSharp;

const int Columns = 4;
const int Width = 405;
const int Height = 720;
const int Gap = 4;

if (args.Length < 2)
{
    Console.Error.WriteLine("Name the picture to write, and then those that it shows.");
    return 1;
}

string[] files = args[1..];
int columns = Math.Min(Columns, files.Length);
int rows = (files.Length + columns - 1) / columns;
using var surface = SKSurface.Create(new SKImageInfo(columns * Width, rows * Height));
foreach (var (place, file) in files.Index())
{
    using var picture = SKImage.FromEncodedData(file) ?? throw new FormatException($"{file} is no picture.");
    var frame = SKRect.Create(place % columns * Width, place / columns * Height, Width - Gap, Height - Gap);
    surface.Canvas.DrawImage(picture, frame, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
}

using var all = surface.Snapshot();
using var png = all.Encode(SKEncodedImageFormat.Png, 100);
using var written = File.Create(args[0]);
png.SaveTo(written);
return 0;
