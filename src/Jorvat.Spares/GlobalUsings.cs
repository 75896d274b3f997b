// The engine and Foundation are the ground that everything here stands on. Every other topic is named by its users.
global using Jorvat.Engine.Assets;
global using Jorvat.Engine.Audio;
global using Jorvat.Engine.Hosting;
global using Jorvat.Engine.Input;
global using Jorvat.Engine.Interface;
global using Jorvat.Engine.Mathematics;
global using Jorvat.Engine.Physics;
global using Jorvat.Engine.Rendering;
global using Jorvat.Engine.Routines;
global using Jorvat.Engine.Running;
global using Jorvat.Engine.Scenes;
global using Jorvat.Engine.Storage;
global using Jorvat.Engine.Tweening;
global using Jorvat.Game.Foundation;
